/*
 * Checks where a tap on a notification leads for a given payload. Navigation calls and the event
 * for the notification page go into one list, so a row can expect a move, an event or nothing.
 */
import { expect, test, vi } from "vitest";
import { NavigationService } from "@/navigation/NavigationService";
import { recordEvents } from "../../../test/recordEvents";
import { onTapNotification } from "./tapDestinations";

const ROOM = "GroupTalkChatView";

// Post id "5" becomes a number, while item id "8" stays text. With a `socketType`, the details
// come in `msg`, as JSON text or as an object. An EVENT without its id falls back to the
// notification page, but a MKTPLC_ITEM without one leads nowhere, as does damaged JSON.
test.each([
  [
    { category: "POST_COMMENT", post_id: "5", community_id: "2" },
    ["navigate", "PostDetails", { postID: 5, cmntID: 2 }],
  ],
  [{ category: "POST" }, ["push", "PostDetails", { postID: undefined }]],
  [{ category: "MKTPLC_ITEM", item_id: "8" }, ["push", "MarketPlaceItemDetails", { itemId: "8" }]],
  [{ category: "MKTPLC_SEARCH", search_key: "bike" }, ["navigate", "Marketplace", { searchKeyword: "bike" }]],
  [{ category: "EVENT", event_id: "3" }, ["navigate", "EventDetails", { eventId: "3" }]],
  [
    { category: "GROUPTALK", CommunityID: 2, TopicID: "1" },
    ["navigate", ROOM, { topicId: 1, community: { cmntId: 2 } }],
  ],
  [
    { socketType: "10", msg: '{"CommunityID":2,"TopicID":7}' },
    ["navigate", ROOM, { topicId: 7, fromOnTapNotification: true }],
  ],
  [
    { socketType: 23, msg: { From: "ben@example.com" } },
    ["navigate", ROOM, { roomSeqId: "ben@example.com" }],
  ],
  [{ category: "GENERAL" }, [{ pushCategory: "GENERAL" }]],
  [{ category: "EVENT" }, [{ category: "EVENT" }]],
  [{ category: "CHATBOT", socketType: 10 }, [{ category: "CHATBOT" }]],
  [{ category: "GROUPTALK", CommunityID: 2 }, []],
  [{ category: "MKTPLC_ITEM" }, []],
  [{ category: "GREETING" }, []],
  [{ socketType: "10", msg: "{ damaged" }, []],
])("a tap on %j leads to %j", (data, expected) => {
  const outcome: unknown[] = recordEvents("NAVIGATE_TO_NOTIFICATION_PAGE");
  for (const move of ["navigate", "push"] as const) {
    vi.spyOn(NavigationService, move).mockImplementation((...route) => void outcome.push(move, ...route));
  }
  onTapNotification({ data });
  // Route parameters may hold more than a row lists, but the list's length must match, so an extra
  // move fails the test.
  expect(outcome).toMatchObject(expected);
});
