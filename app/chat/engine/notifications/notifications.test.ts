/*
 * Drives the notification engine from a push or a permission answer to what can be seen
 * afterwards: the phone's notifications, the stored rows, the stored flag and token, and the
 * requests the server got. Pushes take three ways in, namely in the foreground, replayed from the
 * kept list, and through the background handler, and the last two are followed until their chat
 * message is in the database. The permission tests set the phone's state or spy on `push`, then
 * read back what was recorded.
 */
import { expect, test, vi } from "vitest";
import { addChatGroupData } from "@/chat/database/rooms/roomStore";
import { NativeBridge } from "@/core/NativeBridge";
import { handleFirebaseBackgroundMessage } from "@/core/notifications/pushMessages";
import { getAsyncStorageData, removeAsyncStorageData } from "@/core/storage";
import { push } from "@/platform/push";
import { newTokens } from "@/platform/push/index.web";
import { phone } from "@/platform/standIn/phone.web";
import { aRoom, idsIn } from "../../../../test/chatRecords";
import { eventually, setUpChat } from "../../../../test/setUpChat";
import { didReceiveInAppNotification, processNativePushNotificationList } from "./pushedPackets";
import { checkFCMPermission, firebaseCheckFCMPermission, requestFCMPermission } from "./pushPermission";

const chat = setUpChat();
const notification = { title: "Block", body: "Block's body" };

// A push without data and one with an empty record must look the same. Once data has any key, the
// title comes from it alone, so the `category` case shows an empty title beside the notification's
// own body. "20% off today" stays as it is although a name is given, while "% liked it" becomes
// "Ben liked it".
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
  // The second call finds nobody signed in and returns early, which is why one notification is
  // expected from two calls.
  await removeAsyncStorageData("user_logged_in");
  await didReceiveInAppNotification(message);
  expect(phone.notifications.map(({ title, message, data }) => ({ title, message, data }))).toEqual([shown]);
});

test("the replay of kept pushes survives a damaged one, and keeps one that arrives meanwhile", async () => {
  const keep = (payload: object) =>
    NativeBridge.storePushNotificationListWithResolver(JSON.stringify(payload));
  await addChatGroupData(aRoom("CGT1.topicChat"));
  // The socket type is kept once as text and once as a number, and `msg` once as text and once as
  // an object; the replay has to accept these forms.
  await keep({ socketType: "10", msg: "{ damaged" });
  await keep({ socketType: 10, msg: { MessageID: "a", TopicID: 1 } });
  // The replay asks for the list before the late push is kept, so it reads two entries and clears
  // two, leaving the third.
  await Promise.all([processNativePushNotificationList(), keep({ late: true })]);
  // The replay does not wait for the packets it hands over, and each is delayed first, so the row
  // turns up later.
  await eventually(async () => expect(await idsIn("CGT1.topicChat")).toEqual(["a"]));
  expect(await NativeBridge.retrievePushNotificationListWithResolver()).toBe('[{"late":true}]');
});

test("the handler of a push in the background ends only when its message is stored", async () => {
  await addChatGroupData(aRoom("CGT1.topicChat"));
  await handleFirebaseBackgroundMessage({ data: { socketType: "10", msg: '{"MessageID":"a","TopicID":1}' } });
  // Read without polling on purpose: the row must be there the moment the handler's promise
  // resolves.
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
  // The call to the server is not awaited when the token is sent, unlike the storing of it, hence
  // the polling here.
  await eventually(async () =>
    expect(await chat.server.control.requests("updateDeviceToken")).toMatchObject([
      { body: { token: "token-1", os: "Android" } },
    ]),
  );
  expect(await requestFCMPermission()).toBe(false);
});

test("a token that comes late, or anew, is registered too", async () => {
  // The listener for new tokens is set before the token is asked for, so it outlives this failure
  // and takes "token-2".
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

  // The undetermined state is first recorded as "Y"; the refusal that follows must overwrite it
  // with "N".
  vi.spyOn(push, "requestPermission").mockResolvedValueOnce("denied");
  await firebaseCheckFCMPermission();
  expect(await flag()).toBe("N");

  // Here the order is reversed: "N" is recorded for the old refusal, then "Y" for the new answer.
  vi.spyOn(push, "permission").mockResolvedValueOnce("denied");
  vi.spyOn(push, "requestPermission").mockResolvedValueOnce("authorized");
  await firebaseCheckFCMPermission();
  expect(await flag()).toBe("Y");
});
