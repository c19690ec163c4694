/*
 * Passes messages and recalls from a sender to the other members of a talk or to one addressee. A
 * send first looks for an earlier attempt, then checks the sender's rights or the addressee,
 * builds the relayed fields, records the message with `accept` and delivers it. Recalls rely on
 * that record to prove who sent the message and in which room.
 */
import type { PacketCall } from "../core/area";
import { findMember } from "../core/members";
import { found, Refusal } from "../core/Refusal";
import { now } from "../core/time";
import { PACKET, privateRoom, talkRoom } from "./chatState";
import { accept, deliver, earlierAnswer, requireOwnMessage } from "./delivery";
import { joinedTalk, tellMembers } from "./talks";

/** What the receivers get of a message. Its text stays enciphered, which is also why no notification quotes it. */
function relayed({ body, member }: PacketCall) {
  // Read from the raw body because a message may lack them; an absent one is just undefined.
  const { Message, FileName, ParentMessageID, CustomValue, BubbleChat } = body.raw;
  return {
    From: member.email,
    DisplayName: member.name,
    MessageType: body.number("MessageType"),
    Date: body.text("SenderTime"),
    ServerUTC: now(),
    ...{ Message, FileName, ParentMessageID, CustomValue, BubbleChat },
  };
}

export function sendToTalk(call: PacketCall) {
  // Comes before the other checks, so a resend gets its first answer without a second delivery,
  // even if the sender has been muted since.
  const repeat = earlierAnswer(call);
  if (repeat) return repeat;
  const { talk, me } = joinedTalk(call);
  if (me.muted) throw new Refusal("You have been muted in this group talk.");

  // Built before `accept` records the id. If a field were refused after that, the next attempt
  // would pass for a repeat and reach nobody.
  const message = relayed(call);
  const answer = accept(call, talkRoom(talk.id));
  const packet = {
    ProtocolType: PACKET.talkMessage,
    CommunityID: talk.cmntId,
    TopicID: talk.id,
    InAppPush: `%Initiator% wrote in ${talk.name}`,
    ...message,
    ...answer,
  };
  for (const { email } of talk.members) if (email !== me.email) deliver(call.server, email, packet);
  return answer;
}

const addressee = ({ state, body }: PacketCall) => found(findMember(state, body.text("To")), "member").email;

export function sendPrivately(call: PacketCall) {
  const repeat = earlierAnswer(call);
  if (repeat) return repeat;
  const to = addressee(call);
  const message = relayed(call);
  const answer = accept(call, privateRoom(call.member.email, to));
  deliver(call.server, to, {
    ProtocolType: PACKET.privateMessage,
    InAppPush: "%Initiator% sent you a message",
    ...message,
    ...answer,
  });
  return answer;
}

export function recallInTalk(call: PacketCall): undefined {
  const { talk } = joinedTalk(call);
  // The ownership check runs while the fields are put together, so a refusal comes before anybody
  // is told. This MessageID replaces the random one that `tellMembers` sets.
  tellMembers(call, talk, { MessageID: requireOwnMessage(call, talkRoom(talk.id)) });
}

export function recallPrivately(call: PacketCall) {
  const [from, to] = [call.member.email, addressee(call)];
  const MessageID = requireOwnMessage(call, privateRoom(from, to));
  deliver(call.server, to, { ProtocolType: PACKET.privateRecall, Status: 1, MessageID, From: from });
  return { MessageID };
}
