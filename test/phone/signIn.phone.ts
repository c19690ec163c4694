import { DEMO, DEMO_PASSWORD } from "../../devserver/members/demoMembers";
import { test } from "./phoneTest";

test("a new install signs in and receives its chats", async ({ launch }) => {
  const phone = await launch();
  await phone.openSignInStack();
  await phone.fill("Email", DEMO.amira);
  await phone.fill("Your Password", DEMO_PASSWORD);
  await phone.settled();
  await phone.press("Sign In");
  await phone.expectRoute("Home");
  await phone.chatsArrived();
  await phone.settled();
});
