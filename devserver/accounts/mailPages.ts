// What the links in the server's e-mails open.
import { html } from "hono/html";
import { roleOf } from "../community/communities";
import type { Routes } from "../core/area";
import { findMember, hashPassword, type Member } from "../core/members";
import type { Server } from "../core/Server";
import { closeSessions } from "../core/sessions";
import { nextId, type State } from "../core/state";
import { MIN_PASSWORD_LENGTH } from "./registration";

/**
 * `html` escapes plain strings but inserts its own results as they are, which is why
 * `passwordForm` can be passed as content.
 */
const page = (heading: string, content: unknown = "You can go back to the app now.") => html`<!doctype html>
  <meta charset="utf-8">
  <meta name="viewport" content="width=device-width">
  <title>${heading}</title>
  <body style="padding: 72px 24px; font: 16px/1.5 system-ui; text-align: center; color: #2b2d42">
  <h1>${heading}</h1>${content}`;

/**
 * Without an `action` the form posts to the address it was opened from, so the token in the path
 * comes along.
 */
const passwordForm = html`<form method="post">
  <input type="password" name="password" aria-label="New password" minlength="${MIN_PASSWORD_LENGTH}" required>
  <button>Save</button>
</form>`;

/**
 * Someone who already has a role in the community keeps it; others become followers.
 */
function admit(state: State, member: Member, cmntId: number) {
  member.onboardedCommunityIds = [...(member.onboardedCommunityIds ?? []), cmntId];
  if (!roleOf(state, cmntId, member.email))
    state.memberships.push({ id: nextId(state), cmntId, email: member.email, role: "Follower" });
}

export function addMailPages(routes: Routes, server: Server) {
  // GET is enough to activate or to onboard, while a new password needs the form's POST.
  routes.on(["GET", "POST"], "/mail/:token", async (context) => {
    const { state } = server;
    const link = state.mailedLinks.find(({ token }) => token === context.req.param("token"));
    const member = link && findMember(state, link.email);
    // A used link, an unknown token and an account that is gone all end here.
    if (!link || !member) return context.html(page("This link is no longer valid"), 404);

    if (link.purpose === "resetPassword") {
      const { password } = await context.req.parseBody();
      // A GET has no password, so it lands here too and shows the form. Five characters show it
      // again, six pass. Returning here keeps the link valid for the next try.
      if (typeof password !== "string" || password.length < MIN_PASSWORD_LENGTH)
        return context.html(page("Choose a new password", passwordForm));
      member.passwordHash = hashPassword(member.id, password);
      // Sessions opened with the old password end with it.
      closeSessions(state, ({ email }) => email === member.email);
    }
    if (link.purpose === "activate") member.awaiting = undefined;
    if (link.cmntId) admit(state, member, link.cmntId);
    // Comes last, so the link is used up once it has done its work, and opening it again gives
    // 404.
    state.mailedLinks = state.mailedLinks.filter((other) => other !== link);
    return context.html(page("All done"));
  });
}
