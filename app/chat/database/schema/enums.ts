// Rows and backups store these numbers, so none may ever change.

/** The kind of a room; SINGLE is a private chat. */
export const ChatGroupTypeValue = { SINGLE: 1, GROUP: 2, BROADCAST: 3, GROUPTALK: 4, CHATBOT: 5 } as const;
export type ChatGroupTypeValue = (typeof ChatGroupTypeValue)[keyof typeof ChatGroupTypeValue];

/** The room kinds by name, as notification categories spell them. */
export const ChatGroupType = {
  SINGLE: "SINGLE",
  GROUP: "GROUP",
  BROADCAST: "BROADCAST",
  GROUPTALK: "GROUPTALK",
  CHATBOT: "CHATBOT",
} as const;

/** A room is INACTIVE once the user has left it. */
export const ChatGroupStatus = { INACTIVE: 0, ACTIVE: 1 } as const;
export type ChatGroupStatus = (typeof ChatGroupStatus)[keyof typeof ChatGroupStatus];

export const ChatGroupContactStatus = { INACTIVE: 0, ACTIVE: 1 } as const;

export const ChatGroupContactIsAdmin = { NO: 0, YES: 1 } as const;

export const ChatGroupContactMuteStatus = { UNMUTE: 0, MUTE: 1 } as const;

/** Users met only in rooms start INACTIVE. */
export const ContactStatus = { INACTIVE: 0, ACTIVE: 1, SYNC: 2 } as const;
export type ContactStatus = (typeof ContactStatus)[keyof typeof ContactStatus];

export const ContactIsFriend = { NO: 0, YES: 1 } as const;
export type ContactIsFriend = (typeof ContactIsFriend)[keyof typeof ContactIsFriend];

export const ChatContentStatus = { INACTIVE: 0, ACTIVE: 1 } as const;

export const MESSAGE_STARRED = { NO: 0, YES: 1 } as const;

/** A number is ADDED once it is matched to a user. */
export const AddressBookStatus = { PENDING: 0, SYNC: 1, ADDED: 2 } as const;
export type AddressBookStatus = (typeof AddressBookStatus)[keyof typeof AddressBookStatus];

/** Own messages go from DEFAULT to DELIVERED, received ones from UNREAD to READ; notices are SEEN. */
export const ChatMessageStatus = {
  DEFAULT: 0,
  UNREAD: 1,
  READ: 2,
  PENDING: 3,
  FAILED: 4,
  SENT: 5,
  DELIVERED: 6,
  SEEN: 7,
  DELETE: 8,
  RECALL: 9,
} as const;
export type ChatMessageStatus = (typeof ChatMessageStatus)[keyof typeof ChatMessageStatus];

/** What a message row holds. */
export const ChatMessageTypeValue = {
  CREATE: 0,
  MESSAGE: 1,
  IMAGE: 2,
  LOCATION: 3,
  STICKER: 4,
  VOICE: 5,
  CONTACT: 6,
  LEAVE: 7,
  ADDED: 8,
  GRANTADMIN: 9,
  REMOVED: 10,
  ENDCALL: 11,
  MISSCALL: 12,
  TRANSFER_REQ: 13,
  TRANSFER_RESP: 14,
  NONZRCONTACT: 15,
  CLEAR: 16,
  DOCUMENT: 17,
  VIDEO: 18,
  SECURE: 19,
  UPDATE_SUBJECT: 20,
  SCREENSHOT: 21,
  MARKETPLACE_ITEM: 22,
} as const;
export type ChatMessageTypeValue = (typeof ChatMessageTypeValue)[keyof typeof ChatMessageTypeValue];

/** A message's kind on the wire, which also tells replies and forwards apart. */
export const SocketMessageTypeValue = {
  TEXT: 1,
  IMAGE: 2,
  AUDIO: 3,
  VIDEO: 4,
  DOCUMENT: 5,
  REPLY_TEXT: 6,
  REPLY_IMAGE: 7,
  REPLY_AUDIO: 8,
  REPLY_VIDEO: 9,
  REPLY_DOCUMENT: 10,
  FORWARD_TEXT: 11,
  FORWARD_IMAGE: 12,
  FORWARD_AUDIO: 13,
  FORWARD_VIDEO: 14,
  FORWARD_DOCUMENT: 15,
  SCREENSHOT: 16,
  MARKETPLACE_ITEM: 17,
  REPLY_MARKETPLACE_ITEM: 18,
  FORWARD_MARKETPLACE_ITEM: 19,
} as const;
export type SocketMessageTypeValue = (typeof SocketMessageTypeValue)[keyof typeof SocketMessageTypeValue];
