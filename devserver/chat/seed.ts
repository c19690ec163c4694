/*
 * Fills the state with the demo talks and with a few conversations that wait for their readers.
 * `talk` builds each group talk, and `holdConversation` puts enciphered messages straight into the
 * held packets, from where the reader's next handshake fetches them. The members must be in the
 * state beforehand, because their names are looked up and one of them is changed here.
 */
import { COMMUNITY } from "../community/demoCommunities";
import { encipherChatText } from "../core/ciphers";
import type { JsonRecord } from "../core/Fields";
import { findMember } from "../core/members";
import { found } from "../core/Refusal";
import { sharedSettings } from "../core/sharedSettings";
import type { State } from "../core/state";
import { ago, DAY, MINUTE } from "../core/time";
import { DEMO } from "../members/demoMembers";
import { NEIGHBOURS } from "../members/seed";
import { type Emblem, logoPicture, scenePicture } from "../pictures/names";
import { nextSequence, PACKET, privateRoom, TALK_ROLE, type Talk, talkRoom } from "./chatState";
import { hold } from "./delivery";
import { MEMBER_WITHOUT_NUMBER, TALK, TRACKED_MEMBER } from "./demoTalks";

const { amira, ben, chloe, dewi, farid } = DEMO;

/** With these, Amira's talks fill more than one page of the chat list. */
const FURTHER_TALKS: [name: string, emblem: Emblem][] = [
  ["Potluck planners", "bowl"],
  ["Dog walkers", "paw"],
  ["Balcony gardeners", "leaf"],
  ["School run", "cap"],
  ["Swim mornings", "wave"],
  ["Jam session", "note"],
  ["Little library", "book"],
  ["Lantern festival", "star"],
  ["Coffee after work", "cup"],
  ["Photo corner", "camera"],
  ["Weekend hikers", "peak"],
  ["Tool sharing", "bolt"],
  ["Helping hands", "heart"],
];

/**
 * With a picture the line goes out as MessageType 2, otherwise as 1. The text may be empty beside
 * a picture.
 */
type Line = [from: string, text: string, picture?: string];

/**
 * The first admin becomes the owner and initiator, and any further ones get the admin role. The
 * tuple type rules out a talk without an owner.
 */
function talk(
  id: number,
  cmntId: number,
  name: string,
  emblem: Emblem,
  [owner, ...admins]: [string, ...string[]],
  followers: string[],
): Talk {
  return {
    id,
    cmntId,
    name,
    avatar: logoPicture(emblem, id),
    initiator: owner,
    createDt: ago((id + 1) * DAY),
    members: [
      { email: owner, role: TALK_ROLE.owner },
      ...admins.map((email) => ({ email, role: TALK_ROLE.admin })),
      ...followers.map((email) => ({ email, role: TALK_ROLE.follower })),
    ],
  };
}

/** The apps keep the history, so the server's only way to show one is to have it waiting for delivery. */
function holdConversation(
  state: State,
  room: string,
  readers: string[],
  address: JsonRecord,
  minutesAgo: number,
  lines: Line[],
) {
  lines.forEach(([from, text, picture], index) => {
    // Lines are two minutes apart: with `minutesAgo` 25, four lines date from 25, 23, 21 and 19
    // minutes ago, under the ids `demo-25-0` to `demo-25-3`. Give each conversation its own
    // `minutesAgo`, since equal ids of the same kind would overwrite each other among a reader's
    // held packets. It should also exceed twice the last index, or the last lines lie in the
    // future.
    const packet = {
      ...address,
      MessageID: `demo-${minutesAgo}-${index}`,
      SequenceID: nextSequence(state, room),
      From: from,
      DisplayName: findMember(state, from)?.name,
      MessageType: picture ? 2 : 1,
      Message: text && encipherChatText(text, sharedSettings.chatKey),
      FileName: picture,
      ServerUTC: ago((minutesAgo - index * 2) * MINUTE),
    };
    // Held without passing through `accept`, so `chatMessages` has no record of these messages and
    // a recall of one is refused.
    for (const email of readers) hold(state, email, packet);
  });
}

export function seedChat(state: State) {
  const { lakeside, runners } = COMMUNITY;
  // The further talks take the ids after `sundayRun`, from 4 to 16. Each has Amira and up to two
  // neighbours as followers, and the pair moves on by one from talk to talk.
  state.talks = [
    talk(TALK.committee, lakeside, "Residents' committee", "home", [amira], [ben, chloe, dewi]),
    talk(TALK.neighbours, lakeside, "Good neighbours", "sun", [amira, ben], [chloe, dewi, farid]),
    talk(TALK.sundayRun, runners, "Sunday long run", "bolt", [ben], [amira]),
    ...FURTHER_TALKS.map(([name, emblem], index) =>
      talk(
        TALK.sundayRun + 1 + index,
        lakeside,
        name,
        emblem,
        [dewi],
        [amira, ...NEIGHBOURS.slice(index, index + 2)],
      ),
    ),
  ];
  // These must be emptied before the conversations below, which draw on the sequences and fill the
  // held packets.
  state.chatSequences = {};
  state.chatMessages = {};
  state.heldPackets = {};
  state.positions = {};
  state.locationAskedOf = [TRACKED_MEMBER];
  // An empty number also keeps this member out of the contact sync.
  found(findMember(state, MEMBER_WITHOUT_NUMBER), "member").mobileNumber = "";

  const inTalk = (TopicID: number, CommunityID: number) => ({
    ProtocolType: PACKET.talkMessage,
    TopicID,
    CommunityID,
  });
  holdConversation(state, talkRoom(TALK.sundayRun), [amira], inTalk(TALK.sundayRun, runners), 180, [
    [ben, "Sunday, 6.30 at the boathouse. Easy pace, kopi after!"],
  ]);
  holdConversation(state, privateRoom(amira, dewi), [amira], { ProtocolType: PACKET.privateMessage }, 70, [
    [dewi, "Your chilli seedlings have come up! 🌶️"],
    [dewi, "Shall I bring a few back on Saturday?"],
  ]);
  holdConversation(state, talkRoom(TALK.neighbours), [amira, ben], inTalk(TALK.neighbours, lakeside), 25, [
    [chloe, "Did anyone else see the otters this morning?"],
    [farid, "", scenePicture("lake", 2)],
    [farid, "Missed the otters, but the light was lovely."],
    [dewi, "That belongs on the cover of the newsletter."],
  ]);
}
