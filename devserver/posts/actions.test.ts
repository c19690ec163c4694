/*
 * Sends operations from members who have no right to them and checks that the answer is not a
 * success and that the stored posts and comments are unchanged.
 */
import { expect, it } from "vitest";
import { DEMO } from "../members/demoMembers";
import { serverPerTest } from "../testClient";
import { POST } from "./demoPosts";

const api = serverPerTest();

// biome-ignore format: a table
it.each([
  ["a verdict from the author", DEMO.chloe, "modifyCmntPost", { postId: POST.pending, postStatus: "A" }],
  ["deleting another member's draft", DEMO.ben, "savePost", { postSaveId: POST.draft, postStatus: "X" }],
  ["editing another member's comment", DEMO.amira, "modifyComment", { commentId: 1, comment: "Mine" }],
  ["reading a private post's comments", DEMO.amira, "retrieveComment", { postId: POST.private }],
])("refuses %s", async (_, email, operation, body) => {
  // Compares text, not references: handlers change stored objects in place, so a kept reference
  // would show the change on both sides.
  const stored = () => JSON.stringify([api.server.state.posts, api.server.state.postComments]);
  const before = stored();
  expect((await api.callAs(email, operation, body)).responseCode).not.toBe(1);
  expect(stored()).toBe(before);
});
