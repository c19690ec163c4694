/*
 * Checks `isSameRecord` against the rules of the features, which the bare import of
 * `./sameRecords` registers as a side effect. Each row names a route, the parameters shown, the
 * parameters asked for and whether both mean one record.
 */
import { expect, it } from "vitest";
import type { RouteParams } from "@/navigation/routeParams";
import { isSameRecord, type RouteWithParams } from "@/navigation/sameRecord";
import "./sameRecords";

/**
 * Mapping over the route names and then indexing by them gives a union of tuples, so both
 * parameter objects must fit the route named in the same row.
 */
type Case = {
  [Name in RouteWithParams]: [Name, shown: RouteParams[Name], asked: RouteParams[Name], isSame: boolean];
}[RouteWithParams];

// An event ID of 3 equals "3", but a `postSaveId` of 5 is not the post with `postID` 5.
it.each<Case>([
  ["PostDetails", { postID: 5 }, { postID: 5, cmntID: 2, from: "TapNotification" }, true],
  ["PostDetails", { postID: 5 }, { from: "DeepLinking" }, true],
  ["PostDetails", { uuid: "a", postID: 5 }, { postID: 5 }, true],
  ["PostDetails", { uuid: "a", postID: 5 }, { uuid: "b" }, false],
  ["PostDetails", { postStatus: "V", postInfo: { postSaveId: 5 } }, { postID: 5 }, false],
  [
    "PostDetails",
    { postStatus: "V", postID: 5, postInfo: { postId: 5, postSaveId: 9 } },
    { postID: 5 },
    false,
  ],
  ["EventDetails", { eventId: 3 }, { eventId: "3" }, true],
  [
    "GroupTalkChatView",
    { isPrivateChat: true, roomSeqId: "b@c.d" },
    { isGroupTalk: true, topicId: 1 },
    false,
  ],
  ["MarketPlaceSell", { isEditable: true, itemId: 1 }, { isEditable: false }, false],
  ["MarketPlaceSell", undefined, { isEditable: false }, true],
  ["CommunityInfo", { cmntId: 2 }, { cmntInfo: { cmntId: 2 } }, true],
  ["WebViewScreen", { url: "/a", hideTopBar: true }, { url: "/a" }, false],
])("%s with %j and %j shows one record: %s", (name, shown, asked, isSame) => {
  expect(isSameRecord(name, shown, asked)).toBe(isSame);
});
