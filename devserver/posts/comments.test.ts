/*
 * Tries to comment where a rule forbids it and checks that the answer is not a success and that no
 * comment was added.
 */
import { expect, it } from "vitest";
import { DEMO } from "../members/demoMembers";
import { serverPerTest } from "../testClient";
import { POST } from "./demoPosts";

const api = serverPerTest();

it.each([
  ["where comments are off", { postId: POST.notice, comment: "Hello" }],
  ["on a post that the member cannot read", { postId: POST.private, comment: "Hello" }],
  ["on a draft", { postId: POST.draft, comment: "Hello" }],
  ["without text or attachment", { postId: POST.plain }],
  ["with a file that was never uploaded", { postId: POST.plain, attachment: "missing.pdf" }],
])("refuses a comment %s", async (_, body) => {
  // Keeps the number, not the array, because postComment pushes onto that same array.
  const { length } = api.server.state.postComments;
  const answer = await api.callAs(DEMO.amira, "postComment", body);
  expect(answer.responseCode).not.toBe(1);
  expect(api.server.state.postComments).toHaveLength(length);
});
