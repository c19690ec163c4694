import type { ChatContentBean } from "@/chat/database/messages/ChatContentBean";
import { createChatContent } from "@/chat/database/messages/messageInserts";
import { getChatContentByMessageId } from "@/chat/database/messages/messageReads";
import {
  ChatContentStatus,
  ChatMessageStatus,
  ChatMessageTypeValue,
  MESSAGE_STARRED,
  SocketMessageTypeValue,
} from "@/chat/database/schema/enums";
import { canBeReceived } from "@/chat/engine/messageKinds";
import type { GroupTalkParticipant } from "@/chat/protocol/packet";
import { formGroupTalkTopicID } from "@/chat/protocol/roomIds";
import { getCurrentUTCDateString } from "@/core/dates/timestamps";
import { getRandomUUID } from "@/core/deviceFacts";
import { getMyEmailAddress } from "@/core/user/currentUser";

/** Who did something in which talk, and when: what all the notices of one answer share. */
export interface TalkChange {
  topicId: number;
  communityId: number;
  initiator: string;
  initiatorName: string;
  /** Now, when absent. */
  date?: string;
}

/** A row that tells the room's history. It is SEEN, so it never counts as unread. */
function notice(
  change: TalkChange,
  messagetype: ChatMessageTypeValue,
  fields: Partial<ChatContentBean>,
): ChatContentBean {
  const date = change.date || getCurrentUTCDateString();
  return {
    seqid: getRandomUUID(),
    parentid: "",
    chatgroupseqid: formGroupTalkTopicID(change.topicId),
    senderid: change.initiator,
    messagetype,
    message: "",
    messagestatus: ChatMessageStatus.SEEN,
    createdby: change.initiator,
    displayName: change.initiatorName,
    originaldate: date,
    createddate: date,
    senderdate: date,
    status: ChatContentStatus.ACTIVE,
    communityid: String(change.communityId),
    socketMessageType: SocketMessageTypeValue.TEXT,
    starredMessage: MESSAGE_STARRED.NO,
    ...fields,
  };
}

/** A talk can be learned of after its first messages, which stay ahead of how it began. */
const BEFORE_ALL_MESSAGES = { msgSequenceID: -1 };

export const createdNotice = (change: TalkChange) =>
  notice(change, ChatMessageTypeValue.CREATE, { ...BEFORE_ALL_MESSAGES, originaldate: undefined });

export const leftNotice = (change: TalkChange, email: string) =>
  notice(change, ChatMessageTypeValue.LEAVE, { message: email, originaldate: undefined });

export const addedNotice = (change: TalkChange, { Email, DisplayName }: GroupTalkParticipant) =>
  notice(change, ChatMessageTypeValue.ADDED, {
    message: Email,
    displayName: DisplayName,
    createdby: change.initiatorName,
  });

export const removedNotice = (change: TalkChange, email: string, displayName: string) =>
  notice(change, ChatMessageTypeValue.REMOVED, {
    message: email,
    displayName,
    createdby: change.initiatorName,
  });

export const renamedNotice = (change: TalkChange, name: string) =>
  notice(change, ChatMessageTypeValue.UPDATE_SUBJECT, { message: name, createdby: "" });

/** Who was added. An initiator is told nothing, and nobody is told that the initiator was added. */
export function addedNotices(change: TalkChange, participants: GroupTalkParticipant[]): ChatContentBean[] {
  if (change.initiator === getMyEmailAddress()) return [];
  return participants
    .filter(({ Email }) => Email !== change.initiator)
    .map((participant) => addedNotice(change, participant));
}

/** Who a talk started with. */
export const foundingNotices = (change: TalkChange, participants: GroupTalkParticipant[]) =>
  addedNotices(change, participants).map((row) => ({ ...row, ...BEFORE_ALL_MESSAGES }));

/**
 * The id that an answer's first notice has, or will have: the answer's own, by which a replay is recognised. Where a
 * member has given that to a message, it is one that no message can have.
 */
export async function noticeIdOf({ topicId }: TalkChange, answerId = ""): Promise<string> {
  const roomId = formGroupTalkTopicID(topicId);
  const { seqid, chatgroupseqid, messagetype } = await getChatContentByMessageId(answerId);
  const isFree = seqid === undefined || (chatgroupseqid === roomId && !canBeReceived(messagetype));
  return isFree ? answerId : `${roomId}/${answerId}`;
}

/** Gives the first notice its id, if there is one, and numbers them from any `firstNumber`. */
export function identified(
  notices: ChatContentBean[],
  noticeId: string,
  firstNumber: number | undefined,
): ChatContentBean[] {
  return notices.map((row, index) => ({
    ...row,
    seqid: (index === 0 && noticeId) || row.seqid,
    msgSequenceID: firstNumber === undefined ? row.msgSequenceID : firstNumber + index,
  }));
}

/** A notice whose id is stored already is not written again. */
export async function storeNotices(notices: ChatContentBean[]): Promise<void> {
  if (!(await createChatContent(notices))) throw new Error("The room's notices were not stored");
}
