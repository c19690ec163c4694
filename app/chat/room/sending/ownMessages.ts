/*
 * Builds and stores the rows of the member's own messages, and holds the small steps around them.
 * A row starts with defaults from the room and gets its sequence number only when it is stored.
 * That number is read and then written in two steps, so two storings for one room must not
 * overlap; composed messages see to this by storing within the room's sending turn.
 */
import type { ChatContentBean } from "@/chat/database/messages/ChatContentBean";
import { createChatContent } from "@/chat/database/messages/messageInserts";
import { getLastMsgSequenceIdForRoomId } from "@/chat/database/messages/messageReads";
import { ChatContentStatus, ChatMessageStatus, MESSAGE_STARRED } from "@/chat/database/schema/enums";
import { wireKindOf } from "@/chat/engine/messageKinds";
import type { IMessageBean } from "@/chat/engine/records/IMessageBean";
import { LONGEST_MESSAGE } from "@/chat/protocol/limits";
import type { ChatRoom } from "@/chat/room/ChatRoom";
import { showAlert } from "@/core/alerts";
import { getCurrentUTCDateString } from "@/core/dates/timestamps";
import { translate } from "@/core/i18n/translate";
import { random } from "@/platform/random";

export type Content = Pick<ChatContentBean, "messagetype"> & Partial<ChatContentBean>;

export const bubbleFlagOf = (room: ChatRoom) => (room.state.get().bubbleMode ? "Y" : "");

/** The next message takes the reply along, so that it ends for the one after. */
export function takeReplyTarget(room: ChatRoom): IMessageBean | undefined {
  const { replyTarget } = room.state.get();
  room.update({ replyTarget: undefined });
  return replyTarget;
}

/** A pending message of the member's in this room, dated now. */
export function ownMessage(room: ChatRoom, content: Content): ChatContentBean {
  const now = getCurrentUTCDateString();
  // The content is spread over the defaults, so a seqid or bubble flag given there wins. The
  // message follows last, because it must be cut to the longest length, and be "" where none was
  // given.
  return {
    seqid: random.uuid(),
    parentid: "",
    socketMessageType: wireKindOf(content.messagetype, { isReply: Boolean(content.parentid) }),
    senderid: room.chatSenderEmail,
    createdby: room.chatSenderEmail,
    chatgroupseqid: room.topicSeqId,
    communityid: room.communityId,
    createddate: now,
    senderdate: now,
    status: ChatContentStatus.ACTIVE,
    messagestatus: ChatMessageStatus.DEFAULT,
    starredMessage: MESSAGE_STARRED.NO,
    displayName: "",
    bubbleChat: bubbleFlagOf(room),
    ...content,
    message: (content.message ?? "").slice(0, LONGEST_MESSAGE),
  };
}

/** Stores the row as its room's newest. A row that is not stored must not be sent. */
export async function storeAsNewest(row: ChatContentBean): Promise<boolean> {
  // The first message of an empty room gets 1, and one after number 41 gets 42. The number goes
  // into a copy, so the caller's row stays without it.
  const msgSequenceID = ((await getLastMsgSequenceIdForRoomId(row.chatgroupseqid)) ?? 0) + 1;
  return createChatContent([{ ...row, msgSequenceID }]);
}

export const tellNotSent = () => showAlert(translate("Your message could not be sent. Please try again."));
