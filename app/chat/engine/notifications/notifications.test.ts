import { expect, test, vi } from "vitest";
import { addChatGroupData } from "@/chat/database/rooms/roomStore";
import { NativeBridge } from "@/core/NativeBridge";
import { handleFirebaseBackgroundMessage } from "@/core/notifications/pushMessages";
import { getAsyncStorageData, removeAsyncStorageData } from "@/core/storage";
import { NavigationService } from "@/navigation/NavigationService";
import { push } from "@/platform/push";
import { newTokens } from "@/platform/push/index.web";
import { phone } from "@/platform/standIn/phone.web";
import { aRoom, idsIn } from "../../../../test/chatRecords";
import { recordEvents } from "../../../../test/recordEvents";
import { eventually, setUpChat } from "../../../../test/setUpChat";
import { onTapNotification } from "./notificationTaps";
import { didReceiveInAppNotification, processNativePushNotificationList } from "./pushMessages";
import { checkFCMPermission, firebaseCheckFCMPermission, requestFCMPermission } from "./pushPermission";

const chat = setUpChat();
const notification = { title: "Block", body: "Block's body" };

test.each([
  [{ notification }, { title: "Block", message: "Block's body", data: {} }],
  [
    { notification, data: {} },
    { title: "Block", message: "Block's body", data: {} },
  ],
  [
    { notification, data: { title: "T", body: "20% off today", displayName: "Ben" } },
    { title: "T", message: "20% off today", data: expect.anything() },
  ],
  [
    { notification, data: { category: "POST" } },
    { title: "", message: "Block's body", data: {} },
  ],
  [
    { notification, data: { title: "T", body: "% liked it", displayName: "Ben" } },
    { title: "T", message: "Ben liked it", data: expect.objectContaining({ title: "T" }) },
  ],
])("a push in the foreground is shown while somebody is signed in: %j", async (message, shown) => {
  await didReceiveInAppNotification(message);
  await removeAsyncStorageData("user_logged_in");
  await didReceiveInAppNotification(message);
  expect(phone.notifications.map(({ title, message, data }) => ({ title, message, data }))).toEqual([shown]);
});

test("the replay of kept pushes survives a damaged one, and keeps one that arrives meanwhile", async () => {
  const keep = (payload: object) =>
    NativeBridge.storePushNotificationListWithResolver(JSON.stringify(payload));
  await addChatGroupData(aRoom("CGT1.topicChat"));
  await keep({ socketType: "10", msg: "{ damaged" });
  await keep({ socketType: 10, msg: { MessageID: "a", TopicID: 1 } });
  await Promise.all([processNativePushNotificationList(), keep({ late: true })]);
  await eventually(async () => expect(await idsIn("CGT1.topicChat")).toEqual(["a"]));
  expect(await NativeBridge.retrievePushNotificationListWithResolver()).toBe('[{"late":true}]');
});

test("the handler of a push in the background ends only when its message is stored", async () => {
  await addChatGroupData(aRoom("CGT1.topicChat"));
  await handleFirebaseBackgroundMessage({ data: { socketType: "10", msg: '{"MessageID":"a","TopicID":1}' } });
  expect(await idsIn("CGT1.topicChat")).toEqual(["a"]);
});

test("the token is registered even when notifications are refused", async () => {
  phone.permissions.set({ notifications: "blocked" });
  vi.spyOn(push, "getToken").mockResolvedValue("token-1");
  await firebaseCheckFCMPermission();
  expect(await Promise.all(["allow_notification_flag", "fcm_token"].map(getAsyncStorageData))).toEqual([
    "N",
    "token-1",
  ]);
  await eventually(async () =>
    expect(await chat.server.control.requests("updateDeviceToken")).toMatchObject([
      { body: { token: "token-1", os: "Android" } },
    ]),
  );
  expect(await requestFCMPermission()).toBe(false);
});

test("a token that comes late, or anew, is registered too", async () => {
  vi.spyOn(push, "getToken").mockRejectedValueOnce(new Error("Not registered with Apple yet"));
  await firebaseCheckFCMPermission();
  newTokens.emit("token-2");
  await eventually(async () => expect(await getAsyncStorageData("fcm_token")).toBe("token-2"));
});

test("notifications count as permitted until the question is answered, and the answer is recorded", async () => {
  const flag = () => getAsyncStorageData("allow_notification_flag");
  phone.permissions.set({ notifications: "undetermined" });
  expect(await checkFCMPermission()).toBe(true);
  expect(await flag()).toBe("Y");

  vi.spyOn(push, "requestPermission").mockResolvedValueOnce("denied");
  await firebaseCheckFCMPermission();
  expect(await flag()).toBe("N");

  vi.spyOn(push, "permission").mockResolvedValueOnce("denied");
  vi.spyOn(push, "requestPermission").mockResolvedValueOnce("authorized");
  await firebaseCheckFCMPermission();
  expect(await flag()).toBe("Y");
});

const ROOM = "GroupTalkChatView";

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
  expect(outcome).toMatchObject(expected);
});
