/*
 * Replaces the server's posts with hostile texts and looks for the form in which each should be
 * shown to the member.
 */
import { DEMO } from "../../devserver/members/demoMembers";
import { HOSTILE, postsOfHostileTexts } from "../../e2e/support/hostileTexts";
import { test } from "./phoneTest";

test("hostile texts are drawn without harm, and no word is lost", async ({ server, launch }) => {
  server.state.posts = postsOfHostileTexts(server.state);
  const phone = await launch({ as: DEMO.amira });
  for (const [, shown] of HOSTILE) await phone.findText(shown);
});
