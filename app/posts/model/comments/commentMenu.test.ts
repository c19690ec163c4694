/*
 * Checks which menu a member gets for a comment and how blocking its author changes the list
 * stored on the device. The callbacks are spies, while the block list goes through the real
 * storage functions, so the tests can compare what the host is told with what was stored.
 */
import { beforeEach, expect, it, vi } from "vitest";
import { AppSession } from "@/core/AppSession";
import { DEMO } from "../../../../devserver/members/demoMembers";
import { setUpApp } from "../../../../test/setUpApp";
import { readBlockList, setBlocked } from "./blockList";
import { commentMenu, isBlocked } from "./commentMenu";

const app = setUpApp();
beforeEach(async () => void (await app.signIn(DEMO.amira)));

/**
 * "$&" in a replacement string would insert the matched text, so this name shows whether the
 * question takes it literally.
 */
const commentBy = (creator: string, blockList: string[] = []) => ({
  commentId: "7",
  creator,
  creatorDisplayName: "Ben $&",
  blockList,
  setBlockList: vi.fn(),
  reportAction: vi.fn(),
  handleEditComment: vi.fn(),
  handleDeleteComment: vi.fn(),
});

// Chloe is on the block list in each row, yet with the switch off she is neither hidden nor
// offered "Unblock".
it.each([
  [DEMO.amira, true, ["Edit Comment", "Delete Comment"], false],
  [DEMO.amira, false, ["Edit Comment", "Delete Comment"], false],
  [DEMO.ben, true, ["Block", "Report"], false],
  [DEMO.chloe, true, ["Unblock", "Report"], true],
  [DEMO.chloe, false, [], false],
  ["", true, ["Report"], false],
])("a comment by %j with the report switch %j offers %j", (creator, reportSwitch, texts, hidden) => {
  const session = AppSession.getInstance();
  if (!reportSwitch) session.setUserInfo({ ...session.userInfo, configList: undefined });
  const comment = commentBy(creator, [DEMO.chloe]);
  expect(commentMenu(comment).map(({ text }) => text)).toEqual(texts);
  expect(isBlocked(comment)).toBe(hidden);
});

it("blocks after a question and unblocks without one, always on the stored list", async () => {
  await setBlocked(DEMO.chloe, true);
  const comment = commentBy(DEMO.ben);
  commentMenu(comment)[0]?.onPress();
  const [question] = app.alerts();
  expect(question?.message).toBe("Do you want to block all Ben $&'s comments?");
  expect(await readBlockList()).toEqual([DEMO.chloe]);

  await question?.buttonList?.[0]?.onPress?.();
  // The comment's own list was empty; Chloe is here because the change starts from storage.
  expect(comment.setBlockList).toHaveBeenCalledWith([DEMO.chloe, DEMO.ben]);

  await commentMenu(commentBy(DEMO.ben, [DEMO.ben]))[0]?.onPress();
  expect(await readBlockList()).toEqual([DEMO.chloe]);
});
