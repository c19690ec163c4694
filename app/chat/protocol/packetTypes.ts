/** The `ProtocolType` of every packet, in both directions. */
export const SOCKET_RECEIVED_DATA_TYPE = {
  HB: 1,
  READY: 2,
  COMPOSE_STATUS: 3,
  ADD_COMMUNITY_TOPIC: 4,
  EDIT_COMMUNITY_TOPIC: 5,
  EXIT_COMMUNITY_TOPIC: 6,
  UPDATE_COMMUNITY_TOPIC: 7,
  GET_COMMUNITY_TOPIC: 8,
  COMMUNITY_TOPIC_SEND: 9,
  COMMUNITY_TOPIC_RECEIVED: 10,
  COMMUNITY_TOPIC_MUTE_UNMUTE: 11,
  COMMUNITY_TOPIC_RECALL: 12,
  GET_GROUP_TALK_FOLLOWER_LIST: 13,
  GET_COMMUNITY_FOLLOWER_LIST: 14,
  ASSIGN_COMMUNITY_ROLE: 15,
  RECEIVE_ASSIGN_COMMUNITY_ROLE: 16,
  GET_COMMUNITY_TOPIC_INFO: 17,
  REQUEST_USER_INFO: 18,
  CHATBOT_SEND: 19,
  CHATBOT_RECEIVED: 20,
  GET_ALL_GROUP_TALK_LIST: 21,
  PRIVATE_CHAT_SEND: 22,
  PRIVATE_CHAT_RECEIVED: 23,
  RECEIVED_TRANSPARENT_WEBVIEW: 24,
  REQUEST_SCREEN_NAME: 25,
  CLOSE_TRANSPARENT_WEBVIEW: 26,
  CHATBOT_DEFAULT_SUGGESTION_TAG: 27,
  PRIVATE_CHAT_RECALL: 28,
  ADD_FRIEND_LIST: 29,
  SYNC_CONTACT: 30,
  MARKETPLACE_MSG_SHORTCUT_TAG: 31,
  GET_GT_FOLLOWER_LIST_WITH_PAGINATION: 32,
  ACK_RECEIVED_MESSAGE: 33,
  SEND: 50,
  RECEIVED: 51,
  WEBVIEW: 100,
  INFO_REQUEST: 101,
  GPS_LOCATION_DATA: 102,
  TESTING_MESSAGE: 103,
  SEARCH_OTHER_COMMUNITY: 104,
} as const;

/** Outside the table: the server wants this packet back unchanged. */
export const ECHO_REQUEST = 0;

/** The `Status` of an answer; a refusal gives its reason in `Prompt`. */
export const PacketStatus = { SUCCESS: 1, REFUSED: 2 } as const;

/** The `Type` of an acknowledgement. */
export const ACK_TYPE = { GROUPTALK: "GROUPTALK", SOCIALCHAT: "SOCIALCHAT", CHATBOT: "CHATBOT" } as const;
export type AckType = keyof typeof ACK_TYPE;

export const SocketErrorType = { SOCKET_DISCONNECT: "Socket_Disconnected" } as const;

/** A member's role, by name and by number. */
export enum CommunityRoleTypeValue {
  FOLLOWER = 0,
  ADMIN = 1,
  OWNER = 2,
  /** @public The role that the server gives a member who was removed. */
  REMOVE_USER = 3,
}
