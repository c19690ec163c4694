/*
 * Wires the chat into the server by naming the function that handles each packet type, along with
 * the seed and the handshake and heartbeat hooks. What a handler returns becomes the answer to the
 * caller; one that returns undefined either sends its own packets, as `createTalk` does, or leaves
 * the caller without an answer. Held packets go out after a handshake, and held recalls are
 * dropped after a heartbeat.
 */
import type { Area } from "../core/area";
import { defaultTags, joinTags, sendToBot } from "./chatbot";
import { PACKET } from "./chatState";
import { acknowledge, forgetRecalls, redeliver } from "./delivery";
import { recallInTalk, recallPrivately, sendPrivately, sendToTalk } from "./messages";
import { seedChat } from "./seed";
import { createTalk, editTalk, exitTalk, listFollowers, listTalks, muteMember, talkInfo } from "./talks";
import { syncContacts, userInfo } from "./users";

const LOCATION_REQUEST =
  "May we have your location now and then?:~:It helps us find events near you.|Allow|Not now|60";
const ITEM_TAGS = ["Is this still available?", "Is the price negotiable?", "Where can I collect it?"];

export const area: Area = {
  seed: seedChat,

  handshakeVerdict: ({ state, member }) =>
    state.locationAskedOf.includes(member.email)
      ? { LocationTrackingPermission: LOCATION_REQUEST }
      : undefined,
  afterHandshake: redeliver,
  afterHeartbeat: forgetRecalls,

  packets: {
    [PACKET.talkSend]: sendToTalk,
    [PACKET.privateSend]: sendPrivately,
    [PACKET.botSend]: sendToBot,
    [PACKET.acknowledgement]: acknowledge,
    [PACKET.talkRecall]: recallInTalk,
    [PACKET.privateRecall]: recallPrivately,

    [PACKET.createTalk]: createTalk,
    [PACKET.editTalk]: editTalk,
    [PACKET.exitTalk]: exitTalk,
    [PACKET.mute]: muteMember,
    [PACKET.talkInfo]: talkInfo,
    [PACKET.allTalks]: listTalks,
    // A CommunityID of 0 would count as no filter in `listTalks` and bring the talks of all
    // communities.
    [PACKET.communityTalks]: (call) => listTalks(call, call.body.number("CommunityID")),
    [PACKET.followers]: listFollowers,

    [PACKET.userInfo]: userInfo,
    [PACKET.syncContacts]: syncContacts,
    [PACKET.botTags]: defaultTags,
    [PACKET.itemTags]: ({ body }) => ({ ItemID: body.number("ItemID"), ShortcutTag: joinTags(ITEM_TAGS) }),

    // Reports, which get no answer. The screen name is only noted in the journal.
    [PACKET.screenName]: () => undefined,
    [PACKET.location]: ({ state, member, body }) => {
      // Keyed by member, so a new report replaces the one before and no trail builds up.
      state.positions[member.email] = {
        latitude: body.number("Latitude"),
        longitude: body.number("Longitude"),
      };
      return undefined;
    },
  },
};
