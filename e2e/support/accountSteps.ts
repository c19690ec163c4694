import { DEMO_PASSWORD } from "../../devserver/members/demoMembers";
import type { DevServer } from "../../devserver/startDevServer";
import type { App } from "./App";
import { expect } from "./journey";

export const openSignInStack = (app: App) =>
  app.evaluate(({ NavigationService }) => NavigationService.resetRootTo("Login"));

/** From a new install's splash to the sign-in screen, without the wait. */
export async function openSignIn(app: App) {
  await openSignInStack(app);
  await expect(app.button("Sign In")).toBeVisible();
}

export async function signIn(app: App, email: string, password = DEMO_PASSWORD) {
  await app.field("Email").fill(email);
  await app.field("Your Password").fill(password);
  await app.button("Sign In").click();
}

export function lastSent(server: DevServer) {
  const { code = "", link = "" } = server.state.outbox.at(-1) ?? {};
  return { code, link };
}

/** Opens the link in the latest e-mail, as its reader would. */
export async function followMailedLink(server: DevServer) {
  expect((await fetch(lastSent(server).link)).status).toBe(200);
}
