import type { JsonRecord } from "../core/Fields";
import type { State } from "../core/state";

/** The packet types that this area serves or sends. Spelt out here, so that a mistake in the app is not mirrored. */
export const PACKET = {
  createTalk: 4,
  editTalk: 5,
  exitTalk: 6,
  communityTalks: 8,
  talkSend: 9,
  talkMessage: 10,
  mute: 11,
  talkRecall: 12,
  followers: 13,
  talkInfo: 17,
  userInfo: 18,
  botSend: 19,
  botMessage: 20,
  allTalks: 21,
  privateSend: 22,
  privateMessage: 23,
  screenName: 25,
  botTags: 27,
  privateRecall: 28,
  syncContacts: 30,
  itemTags: 31,
  acknowledgement: 33,
  location: 102,
} as const;

export const TALK_ROLE = { follower: 0, admin: 1, owner: 2 } as const;

export interface TalkMember {
  email: string;
  role: number;
  muted?: boolean;
}

export interface Talk {
  id: number;
  cmntId: number;
  name: string;
  avatar: string;
  initiator: string;
  createDt: string;
  members: TalkMember[];
}

declare module "../core/state" {
  interface State {
    talks: Talk[];
    /** The last `SequenceID` given out, by room. */
    chatSequences: Record<string, number>;
    /** Every message that was accepted, by "id:" and its `MessageID`. */
    chatMessages: Record<string, { from: string; room: string; sequence: number }>;
    /** What each member has yet to get or to acknowledge, oldest first, by `heldKey`. */
    heldPackets: Record<string, Record<string, JsonRecord>>;
    /** The members whose handshake asks for location reports. */
    locationAskedOf: string[];
    /** The last position that each member reported. */
    positions: Record<string, { latitude: number; longitude: number }>;
  }
}

export const talkRoom = (talkId: number) => `talk:${talkId}`;

export const privateRoom = (...emails: [string, string]) => `private:${emails.toSorted().join(" ")}`;

/** The room's next number. `reserved` more are skipped, for the notices that the apps number themselves. */
export function nextSequence(state: State, room: string, reserved = 0): number {
  const sequence = (state.chatSequences[room] ?? 0) + 1;
  state.chatSequences[room] = sequence + reserved;
  return sequence;
}
