import { announceBadgeChange } from "@/chat/database/events";
import { getChatContentByMessageId } from "@/chat/database/messages/messageReads";
import { updateChatMessageStatus } from "@/chat/database/messages/messageUpdates";
import { advanceUpdateUnseenMsgCount } from "@/chat/database/rooms/roomStore";
import { ChatMessageStatus } from "@/chat/database/schema/enums";
import { perSignIn } from "@/chat/engine/signIn";
import { isMessageId } from "@/chat/protocol/mediaNames";
import type { SocketPacket } from "@/chat/protocol/packet";
import { SOCKET_EMIT } from "@/chat/protocol/socketEvents";
import { logFailure } from "@/core/debugLog";
import { eventBus } from "@/core/eventBus";
import { announceInOrder } from "./announcements";

const ANNOUNCE_DELAY_MS = 100;

/** Recalls that came before their message was stored. */
const earlyRecalls = perSignIn(() => new Set<string>());

export const isRecalledEarly = (messageId: string) => earlyRecalls().has(messageId);

/** Applies the recall of a group-talk or private message, the member's own or another's. */
export async function handleRecallMessageResponse(answer: SocketPacket): Promise<boolean> {
  const { MessageID = "" } = answer;
  if (!isMessageId(MessageID)) return true;
  // Remembered before the update is issued: the message's insert then either precedes the update or sees this.
  const early = earlyRecalls().add(MessageID);
  try {
    if (await updateChatMessageStatus(MessageID, ChatMessageStatus.RECALL)) early.delete(MessageID);
  } catch (error) {
    logFailure("recall", error);
    return false;
  }
  const { chatgroupseqid: roomId = "" } = await getChatContentByMessageId(MessageID);
  // It may have been unread.
  if (roomId && (await advanceUpdateUnseenMsgCount(roomId, 0).catch(() => false))) announceBadgeChange();
  announceInOrder(roomId, ANNOUNCE_DELAY_MS, () =>
    eventBus.emit(SOCKET_EMIT.ON_RECEIVE_RECALL_MESSAGE_RESPONSE, answer),
  );
  return true;
}
