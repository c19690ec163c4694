/*
 * Checks how stored flags are read, changed and written back.
 */
import { expect, it } from "vitest";
import { readSwitches, switchFields, withSwitch } from "./communitySwitches";

it("reads a missing switch as off, and takes follower approval along with follower posts", () => {
  const stored = readSwitches({ privacy: "PUBLIC", anyoneCanPost: "Y", postApproval: "Y", allowLike: "Y" });
  const closed = withSwitch(withSwitch(stored, "anyoneCanPost", false), "privacy", false);
  expect(switchFields(closed)).toMatchObject({
    privacy: "PRIVATE",
    anyoneCanPost: "N",
    postApproval: "N",
    allowLike: "Y",
    chatBot: "N",
  });
  // The link runs one way: turning approval off leaves posting on.
  expect(withSwitch(stored, "postApproval", false).anyoneCanPost).toBe(true);
});
