import type {
  ChatGroupStatus,
  ChatGroupTypeValue,
  ChatMessageStatus,
  ChatMessageTypeValue,
} from "@/chat/database/schema/enums";

/** A group talk, private chat or chatbot room. */
export interface ChatGroupBean {
  /** The room id; see `protocol/roomIds.ts`. */
  seqid: string;
  name: string;
  image: string;
  type: ChatGroupTypeValue;
  ownerseqid: string;
  unseenMsgCount: number;
  createdBy: string;
  createdDate: string;
  status: ChatGroupStatus;
  des_key?: string | null;
  des_key_version?: string | null;
  specialStatus?: number | null;
  /** "" for a private room. */
  communityId: string;
  /** A group talk's topic id or a chatbot's bot id; "" for a private room. */
  topicId: string;
  breadcrumb: string;
}

/** A room with its last message. `createdDate` is the message's, `grpCreatedDate` the room's. */
export interface RoomListRow extends ChatGroupBean {
  grpCreatedDate: string;
  senderid: string;
  messagetype: ChatMessageTypeValue;
  message: string;
  messagestatus: ChatMessageStatus;
  messageDecrypt: string | null;
  customValue: string | null;
  /** Absent from the group-talk lists. */
  bubbleChat?: string | null;
  chatContentCreatedBy: string;
  chatContentDisplayName: string | null;
  msgSequenceID: number;
}

/** Stands for a room that is missing or has no message. Checking `seqid !== null` rules it out. */
export type EmptyRoomListRow = { [Field in keyof RoomListRow]: null };

/** One member of one room. */
export interface ChatGroupContactBean {
  /** The member's e-mail, as is `contactseqid`. */
  seqid: string;
  chatgroupseqid: string;
  contactseqid: string;
  /** A `ChatGroupContactIsAdmin`. */
  isadmin: number;
  createdby: string;
  createddate: string;
  status: number;
  displayName: string;
  /** A `ChatGroupContactMuteStatus`; missing until the first mute answer. */
  muteStatus?: number | null;
  /** A `CommunityRoleTypeValue`. */
  roleTypeValue?: number | null;
  avatar: string;
}
