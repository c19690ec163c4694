import type {
  ChatGroupTypeValue,
  ChatMessageStatus,
  ChatMessageTypeValue,
} from "@/chat/database/schema/enums";

/** A message or room notice. Dates are UTC texts; a field left out is stored, and read back, as null. */
export interface ChatContentBean {
  /** The message id. */
  seqid: string;
  /** The id of the message that this one answers, or "". */
  parentid?: string | null;
  /** The room id. */
  chatgroupseqid: string;
  senderid: string;
  messagetype: ChatMessageTypeValue;
  /** The plain text; in a member notice the member's e-mail, in a rename the new name. */
  message: string;
  messagestatus: ChatMessageStatus;
  createdby: string;
  createddate: string;
  /** A `ChatContentStatus`. */
  status: number;
  starredMessage?: number | null;
  /** "Y" for a message that vanishes when its room is closed. */
  bubbleChat?: string | null;
  senderdate: string;
  originaldate?: string | null;
  communityid?: string | null;
  /** The media file in the room's folder, in one of the forms of `protocol/mediaNames.ts`. */
  fileName?: string | null;
  displayName?: string | null;
  /** A chatbot's suggestions, joined by ":-:". */
  chatbotSuggestionList?: string | null;
  /** The order within the room. A row stored without one takes the room's highest. */
  msgSequenceID?: number | null;
  /** For a marketplace card, the item id. */
  customValue?: string | null;
  /** A `SocketMessageTypeValue`. */
  socketMessageType?: number | null;

  // The rest is never stored. These four describe the message replied to:
  rplSenderId?: string | null;
  rplMessageType?: ChatMessageTypeValue | null;
  rplMessage?: string | null;
  rplFileName?: string | null;
  /** On a room's first page: the sender's local avatar path, and its name on the server. */
  senderAvatar?: string | null;
  originalSenderAvatar?: string | null;
  /** "Y" on the greeting that wakes a chatbot. */
  systemMsg?: string;
}

/** What a lookup by id gives when nothing matches: a record without fields. */
export type NoChatContent = { [Field in keyof ChatContentBean]?: undefined };

/** A message that the server has not confirmed, with its room's fields. */
export interface UnsentMessage extends ChatContentBean {
  image: string | null;
  name: string | null;
  type: ChatGroupTypeValue;
  unseenMsgCount: number | null;
}
