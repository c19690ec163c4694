/*
 * Drives the password form through three refusals before one accepted change, then checks the
 * outcome in the stored hash and in the recorded requests. After the second and third alerts only
 * the field at fault is refilled, so the steps rely on the form keeping its other values.
 */
import { findMember, hashPassword } from "../devserver/core/members";
import { DEMO, DEMO_PASSWORD } from "../devserver/members/demoMembers";
import { expect, test } from "./support/journey";

test("a member changes the password, which travels only enciphered", async ({ launch, server }) => {
  const app = await launch({ as: DEMO.amira });
  const field = (label: string) => app.page.getByLabel(label);
  await app.open("ChangePassword");
  await app.button("Save").click();
  await app.answerAlert("Password is required");

  await field("Enter your old password").fill("wrong");
  await field("Enter your new password").fill("Lakeside42");
  // Differs from the new password in the case of one letter, so a comparison ignoring case would
  // let it through.
  await field("Confirm new password").fill("lakeside42");
  await app.button("Save").click();
  await app.answerAlert("Those passwords didn't match");

  await field("Confirm new password").fill("Lakeside42");
  await app.button("Save").click();
  await app.answerAlert("Your current password is incorrect.");

  await field("Enter your old password").fill(DEMO_PASSWORD);
  await app.button("Save").click();
  await expect(field("Enter your old password")).toBeHidden();
  const member = findMember(server.state, DEMO.amira);
  expect(member?.passwordHash).toBe(hashPassword(Number(member?.id), "Lakeside42"));
  expect(JSON.stringify(await server.control.requests("changePassword"))).not.toMatch(/Lakeside42/);
});
