/*
 * Manages group talks in `state.talks`: who may look at one, create, change or leave it, and who
 * hears about it. Handlers that change something check the caller first and spread the news
 * through `tellMembers`, which also serves as the caller's answer, so they return nothing. Those
 * that only look something up return their answer. Members are shared objects whose role and mute
 * state outlive an edit, and some steps compare them by identity.
 */
import { randomUUID } from "node:crypto";
import { getCommunity, membershipsOf, pathTo, roleOf } from "../community/communities";
import type { PacketCall } from "../core/area";
import type { JsonRecord } from "../core/Fields";
import { findMember } from "../core/members";
import { found, Refusal } from "../core/Refusal";
import { nextId, type State } from "../core/state";
import { now } from "../core/time";
import { nextSequence, TALK_ROLE, type Talk, type TalkMember, talkRoom } from "./chatState";
import { deliver } from "./delivery";
import { userToWire } from "./users";

/**
 * The owner counts as an admin too.
 */
const isAdmin = ({ role }: TalkMember) => role !== TALK_ROLE.follower;

const participants = (state: State, members: TalkMember[]) =>
  members.flatMap(({ email, role }) => {
    // An email without a member is left out of the list instead of failing the whole answer.
    const member = findMember(state, email);
    return member ? { Role: role, ...userToWire(member) } : [];
  });

const describe = (state: State, talk: Talk) => ({
  CommunityID: talk.cmntId,
  Avatar: talk.avatar,
  Breadcrumb: pathTo(state, getCommunity(state, talk.cmntId))
    .map(({ cmntTitle }) => cmntTitle)
    .join(" > "),
  Initiator: talk.initiator,
  DisplayName: findMember(state, talk.initiator)?.name ?? "",
  Participant: participants(state, talk.members),
});

/** The talk that the packet names, which the caller must belong to. */
export function joinedTalk({ state, body, member }: PacketCall) {
  const TopicID = body.number("TopicID");
  const talk = state.talks.find(({ id }) => id === TopicID);
  const me = talk?.members.find(({ email }) => email === member.email);
  // An unknown talk and a talk without the caller get the same refusal, so the answer doesn't
  // reveal which talks exist.
  if (!talk || !me) throw new Refusal("You are not a member of this group talk.", { TopicID });
  return { talk, me };
}

function administeredTalk(call: PacketCall): Talk {
  const { talk, me } = joinedTalk(call);
  if (!isAdmin(me)) throw new Refusal("Only an admin can change this group talk.");
  return talk;
}

function joinedCommunityId({ state, body, member }: PacketCall): number {
  const cmntId = body.number("CommunityID");
  if (!roleOf(state, cmntId, member.email)) throw new Refusal("You are not a member of this community.");
  return cmntId;
}

/** Answers the caller's request to everybody concerned, the caller included. */
export function tellMembers(
  { server, body, member }: PacketCall,
  talk: Talk,
  fields: JsonRecord,
  audience = talk.members,
) {
  // The order matters: `fields` may replace the random MessageID, but Initiator and DisplayName
  // come last and name the member who acts. Without that, an edit by a second admin would carry
  // the talk's founder from `describe`.
  const packet: JsonRecord = {
    ProtocolType: body.number("ProtocolType"),
    Status: 1,
    MessageID: randomUUID(),
    CommunityID: talk.cmntId,
    TopicID: talk.id,
    ServerUTC: now(),
    ...fields,
    Initiator: member.email,
    DisplayName: member.name,
  };
  // The caller's copy loses its InAppPush, so nobody gets a push about their own action.
  for (const { email } of audience)
    deliver(server, email, email === member.email ? { ...packet, InAppPush: undefined } : packet);
}

/** The caller and the chosen followers. Those who are in the talk already keep their role and mute state. */
function chosenMembers({ state, body, member }: PacketCall, { cmntId, members }: Talk): TalkMember[] {
  // Emails are compared exactly further on, so the app's spelling is lowered first.
  const chosen = body.texts("Participant").map((email) => email.toLowerCase());
  if (chosen.some((email) => !roleOf(state, cmntId, email)))
    throw new Refusal("Every participant must follow the community.");
  // The set drops duplicates and puts the caller in even if not chosen. The result replaces the
  // whole list, so whoever is not named leaves the talk. Kept members must stay the same objects,
  // because `editTalk` relies on it.
  return [...new Set([member.email, ...chosen])].map(
    (email) => members.find((kept) => kept.email === email) ?? { email, role: TALK_ROLE.follower },
  );
}

const formFields = (call: PacketCall, talk: Talk) => ({
  name: call.body.text("Topic"),
  avatar: call.body.text("Avatar", ""),
  members: chosenMembers(call, talk),
});

export function createTalk(call: PacketCall): undefined {
  const { state, member } = call;
  const founder = { email: member.email, role: TALK_ROLE.owner };
  // The founder is in the list from the start so that `chosenMembers` finds and keeps the owner
  // role; otherwise the caller would come out as a follower.
  const talk: Talk = {
    id: nextId(state),
    cmntId: joinedCommunityId(call),
    name: "",
    avatar: "",
    initiator: member.email,
    createDt: now(),
    members: [founder],
  };
  // The form is read before the push, so a refused participant leaves no half-made talk in the
  // state.
  state.talks.push(Object.assign(talk, formFields(call, talk)));
  tellMembers(call, talk, {
    ...describe(state, talk),
    Topic: talk.name,
    SequenceID: nextSequence(state, talkRoom(talk.id), talk.members.length),
    InAppPush: `%Initiator% added you to ${talk.name}`,
  });
}

export function editTalk(call: PacketCall): undefined {
  const talk = administeredTalk(call);
  // Taken before the assignment replaces the list, so that removed members also hear of the edit.
  const before = talk.members;
  Object.assign(talk, formFields(call, talk));
  // The set works by object identity. If Amira and Ben become Amira and Chloe, it holds three
  // members and four numbers are asked for below; a copied Amira would be told twice.
  const everybody = [...new Set([...before, ...talk.members])];
  // At most a notice for each member, and one for the new name.
  const SequenceID = nextSequence(call.state, talkRoom(talk.id), everybody.length + 1);
  tellMembers(call, talk, { ...describe(call.state, talk), Topic: talk.name, SequenceID }, everybody);
}

export function exitTalk(call: PacketCall): undefined {
  const { talk, me } = joinedTalk(call);
  if (call.body.text("Participant") !== me.email)
    throw new Refusal("You can only leave a group talk yourself.");
  const others = talk.members.filter((member) => member !== me);
  // Followers can leave freely. Amira cannot leave `committee`, where she is the only admin, but
  // she can leave `neighbours`, where Ben remains.
  if (isAdmin(me) && !others.some(isAdmin)) throw new Refusal("A group talk's only admin cannot leave it.");
  // Sent while the caller is still in `talk.members`, the default audience; after the removal the
  // caller would get no answer.
  tellMembers(call, talk, { Participant: me.email, SequenceID: nextSequence(call.state, talkRoom(talk.id)) });
  talk.members = others;
}

export function muteMember(call: PacketCall): undefined {
  const talk = administeredTalk(call);
  const Participant = call.body.text("Participant", call.member.email);
  const Mute = call.body.number("Mute");
  // Any value but 1 lifts the mute. `sendToTalk` reads this flag on the sender's next message.
  found(
    talk.members.find(({ email }) => email === Participant),
    "member",
  ).muted = Mute === 1;
  tellMembers(call, talk, { Participant, Mute });
}

export function talkInfo(call: PacketCall) {
  const { talk } = joinedTalk(call);
  return { TopicID: talk.id, TopicName: talk.name, ...describe(call.state, talk) };
}

/** The caller's talks: all of them, or those of one community. */
export function listTalks({ state, member }: PacketCall, cmntId?: number) {
  // Without a community number, or with 0, the first condition lets every talk through; membership
  // is required either way.
  const talks = state.talks.filter(
    (talk) => (!cmntId || talk.cmntId === cmntId) && talk.members.some(({ email }) => email === member.email),
  );
  return {
    MessageID: randomUUID(),
    CommunityID: cmntId,
    Topic: talks.map((talk) => ({
      ID: talk.id,
      Name: talk.name,
      CreatedDate: talk.createDt,
      ...describe(state, talk),
    })),
  };
}

export function listFollowers(call: PacketCall) {
  const CommunityID = joinedCommunityId(call);
  // Translates community roles into talk roles, so that `participants` can describe followers as
  // it does talk members.
  const roles = { Owner: TALK_ROLE.owner, Admin: TALK_ROLE.admin, Follower: TALK_ROLE.follower };
  const followers = membershipsOf(call.state, CommunityID).map(({ email, role }) => ({
    email,
    role: roles[role],
  }));
  return { CommunityID, Follower: participants(call.state, followers) };
}
