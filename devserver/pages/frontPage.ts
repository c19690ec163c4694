/*
 * Builds the development server's start page: a frame with the app, the demo members to sign in
 * as, switches and an empty outbox. The page's browser script does the rest, and finds its
 * elements by the class names and input names written here, so a change to one of those needs the
 * same change there. The server has two origins, and the page served from either links to the
 * other as a further phone.
 */
import { html } from "hono/html";
import { APP_PATH } from "../core/appRoutes";
import { downloadUrl } from "../core/fileRoutes";
import { findMember } from "../core/members";
import type { Server } from "../core/Server";
import { DEMO, DEMO_PASSWORD } from "../members/demoMembers";

const SIGN_INS = [
  [DEMO.amira, "Runs Lakeside Neighbours. Start here."],
  [DEMO.ben, "Her neighbour and fellow admin"],
  [DEMO.chloe, "A plain follower"],
  [DEMO.dewi, "Uses a community's own theme"],
  [DEMO.superUser, "A super user"],
  [DEMO.noah, "Has just joined"],
  [DEMO.awaitingSms, "Waits for a code by SMS"],
  [DEMO.awaitingEmail, "Waits for an activation e-mail"],
  [DEMO.mustAcceptTerms, "Has new terms to accept"],
  [DEMO.attendance, "Has the attendance tab"],
  [DEMO.assistant, "Has the partner assistant"],
] as const;

function signInRow({ state }: Server, email: string, note: string) {
  // A member who isn't in the state still gets a row, with "?" in place of a picture. One without
  // an avatar gets the first letter of their name.
  const { name = "?", avatar = "" } = findMember(state, email) ?? {};
  const picture = avatar ? html`<img src="${downloadUrl("", avatar)}" alt="">` : html`<i>${name[0]}</i>`;
  return html`<li>${picture}<span><code>${email}</code><small>${note}</small></span></li>`;
}

function choice(label: string, name: string, options: Record<string, string>, chosen?: string) {
  const radios = Object.entries(options).map(([value, text], index) => {
    // Without `chosen` the first option is checked, so the order of `options` sets the default:
    // "Wi-Fi" for the network, "In front" for the app.
    const checked = chosen ? value === chosen : index === 0;
    return html`<label><input type="radio" name="${name}" value="${value}" ${checked ? "checked" : ""}>${text}</label>`;
  });
  return html`<div class="choice" role="radiogroup" aria-label="${label}"><span>${label}</span>${radios}</div>`;
}

/** The app in a phone-sized frame, beside the switches that stand in for the phone's own. */
export function frontPage(server: Server, url: URL) {
  // Anything but exactly "ios", a missing value included, means Android.
  const os = url.searchParams.get("os") === "ios" ? "ios" : "android";
  // Only the ports are compared, so this also holds when the page is opened under another host
  // name than the one in the server's origins.
  const isSecond = url.port === new URL(server.secondOrigin).port;
  // Keeps the host that the browser used, drops the query and swaps the port. To a browser another
  // port is another origin with its own local storage, so the two phones don't share what the app
  // keeps there.
  const otherPhone = new URL("/", url);
  otherPhone.port = new URL(isSecond ? server.origin : server.secondOrigin).port;

  // The frame gets the page's whole query, which is how `os` and a shared `link` reach the app.
  // English is only checked at first; the script then checks the language that the app really
  // uses.
  return html`<!doctype html>
    <html lang="en">
    <meta charset="utf-8">
    <meta name="viewport" content="width=device-width">
    <title>zarnel${isSecond ? ": second phone" : ""}</title>
    <link rel="stylesheet" href="/dev/frontPage.css">
    <div class="phone">
      <iframe title="zarnel" src="${APP_PATH}${url.search}" allow="camera; microphone; geolocation; clipboard-write"></iframe>
      <p class="building">Building the app…<small>The first time takes about a minute.</small></p>
      <p class="asleep">The app is in the background</p>
    </div>
    <main>
      <header>
        <h1>zarnel</h1>
        <p>The real app on a make-believe phone, with a development server behind it.</p>
      </header>
      <section>
        <h2>Sign in with the password <code>${DEMO_PASSWORD}</code></h2>
        <ul class="members">${SIGN_INS.map(([email, note]) => signInRow(server, email, note))}</ul>
      </section>
      <section>
        <h2>This phone</h2>
        ${choice("System", "os", { android: "Android", ios: "iOS" }, os)}
        ${choice("Language", "language", { en: "English", id: "Indonesian" })}
        ${choice("Network", "network", { wifi: "Wi-Fi", cellular: "Mobile data", offline: "Offline" })}
        ${choice("App", "appState", { active: "In front", background: "In the background" })}
        <a href="${otherPhone}" target="_blank">Open ${isSecond ? "the first" : "a second"} member's phone</a>
        <a href="/dev/codes" target="_blank">QR codes to scan</a>
      </section>
      <section>
        <h2>Texts and e-mails that the server would have sent</h2>
        <ul class="outbox" aria-label="Outbox"></ul>
      </section>
    </main>
    <script src="/dev/frontPage.js"></script>`;
}
