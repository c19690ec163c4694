/*
 * Creates, changes and deletes communities, and records a super user's verdict on new ones. Each
 * operation finds its communities, checks the caller's rights and then writes to the shared state,
 * so a refused call leaves the communities as they were. Creation and modification read the sent
 * fields through the same function. Ownership lives in the memberships and not in createBy, which
 * is why creating a community also adds an Owner entry.
 */
import { randomUUID } from "node:crypto";
import type { MemberCall } from "../core/area";
import type { Fields } from "../core/Fields";
import { Refusal } from "../core/Refusal";
import { nextId } from "../core/state";
import { now } from "../core/time";
import { notify } from "../notifications/notifications";
import { removePost } from "../posts/actions";
import {
  type Community,
  DEFAULT_SWITCHES,
  getCommunity,
  MAX_TREE_DEPTH,
  pathTo,
  roleOf,
} from "./communities";

/**
 * Derived from the defaults, so a switch added there can be edited at once, with "Y" and "N" as
 * its values.
 */
const SWITCHES = Object.keys(DEFAULT_SWITCHES) as (keyof typeof DEFAULT_SWITCHES)[];
const REQUIRED_TEXTS = ["cmntTitle", "cmntDesc"] as const;
const OPTIONAL_TEXTS = ["searchTag", "logo", "coverImage", "fullCoverImage"] as const;

/** Those of the list `cmntIds`, or the one of `cmntId`. */
export function namedCommunities({ state, body }: MemberCall): Community[] {
  const ids = body.has("cmntIds") ? body.texts("cmntIds").map(Number) : [body.number("cmntId")];
  return ids.map((cmntId) => getCommunity(state, cmntId));
}

/**
 * A super user passes without being a member.
 */
function checkOwns({ state, member }: MemberCall, { cmntId }: Community) {
  if (roleOf(state, cmntId, member.email) !== "Owner" && !member.isSuperUser)
    throw new Refusal("Only the owner can do this.");
}

/** Only the fields that were sent; "" empties an optional text. */
function changesIn(body: Fields): Partial<Community> {
  // Tests for undefined and not for emptiness, so that a logo sent as "" counts as a change.
  const isSent = (name: string) => body.raw[name] !== undefined;
  const changes: Partial<Community> = {};
  for (const name of REQUIRED_TEXTS.filter(isSent)) changes[name] = body.text(name);
  for (const name of OPTIONAL_TEXTS.filter(isSent)) changes[name] = body.text(name, "");
  for (const name of SWITCHES.filter(isSent)) changes[name] = body.oneOf(name, ["Y", "N"]);
  if (isSent("privacy")) changes.privacy = body.oneOf("privacy", ["PUBLIC", "PRIVATE"]);
  // Replaces the whole list: sending 3 for a community in 1 and 2 leaves it in 3 alone.
  if (isSent("categories")) changes.categoryIds = body.texts("categories").map(Number);
  return changes;
}

/**
 * Any role in the parent is enough, including Follower, provided the parent allows
 * sub-communities.
 */
function checkMayCreateUnder({ state, member }: MemberCall, parent: Community) {
  if (!roleOf(state, parent.cmntId, member.email) && !member.isSuperUser)
    throw new Refusal("You are not a member of this community.");
  if (parent.childCommunity === "N") throw new Refusal("This community does not allow sub-communities.");
  // The path includes the parent itself: its length is 1 for a top-level community and 3 for one
  // two levels below.
  if (pathTo(state, parent).length >= MAX_TREE_DEPTH)
    throw new Refusal("This community is already at the deepest level.");
}

/** A sub-community is active at once; a top-level one waits for a super user. */
function addChatCommunity(call: MemberCall) {
  const { state, member, body } = call;
  const parent = body.has("parentCmntId") ? getCommunity(state, body.number("parentCmntId")) : undefined;
  // Must come before the id is taken and anything is stored.
  if (parent) checkMayCreateUnder(call, parent);
  const cmntId = nextId(state);
  // The order of the spreads matters. Sent fields come after the defaults, so "PRIVATE" replaces
  // "PUBLIC", while status, creator and date come last and are fixed by the server.
  state.communities.push({
    ...DEFAULT_SWITCHES,
    cmntId,
    uuid: randomUUID(),
    parentCmntId: parent?.cmntId,
    cmntTitle: body.text("cmntTitle"),
    cmntDesc: body.text("cmntDesc"),
    searchTag: "",
    logo: "",
    coverImage: "",
    fullCoverImage: "",
    privacy: "PUBLIC",
    categoryIds: [],
    ...changesIn(body),
    cmntStatus: parent ? "A" : "P",
    createBy: member.email,
    createDt: now(),
  });
  state.memberships.push({ id: nextId(state), cmntId, email: member.email, role: "Owner" });
  if (!parent) {
    const reviewers = state.members.flatMap(({ email, isSuperUser }) => (isSuperUser ? [email] : []));
    const message = "%Initiator% created a community that waits for your approval.";
    notify(state, reviewers, {
      category: "COMMUNITY",
      cmntId,
      cmntStatus: "P",
      sender: member.email,
      message,
    });
  }
  return { cmntId };
}

/**
 * Gives no changes when no status was sent, so an owner's ordinary edit passes through without
 * needing reviewer rights.
 */
function verdictIn({ member, body }: MemberCall): Partial<Community> {
  if (!body.has("cmntStatus")) return {};
  if (!member.isSuperUser) throw new Refusal("Only a reviewer can approve or reject a community.");
  return { cmntStatus: body.oneOf("cmntStatus", ["A", "R"]), remark: body.text("remark", "") };
}

function modifyChatCommunity(call: MemberCall) {
  const community = getCommunity(call.state, call.body.number("cmntId"));
  checkOwns(call, community);
  // Both arguments are worked out before anything is assigned. An owner who sends a new logo
  // together with a status is refused, and the logo stays as it was.
  Object.assign(community, changesIn(call.body), verdictIn(call));
  return {};
}

/** Takes the sub-communities along, and everything that belongs to any of them. */
function deleteChatCommunity(call: MemberCall) {
  const { state } = call;
  const named = namedCommunities(call);
  // All are checked before the first is deleted, so one community of somebody else's stops the
  // whole call.
  for (const community of named) checkOwns(call, community);
  // Collected while the communities are still in state, because pathTo needs the parents. In the
  // seeded data, naming 2 also takes 3 and 4 beneath it, and 18 and 19.
  const gone = new Set<number | undefined>(
    state.communities
      .filter((community) => pathTo(state, community).some((step) => named.includes(step)))
      .map(({ cmntId }) => cmntId),
  );
  // An entry without a cmntId stays, since the set holds just the ids of stored communities.
  const stays = ({ cmntId }: { cmntId?: number }) => !gone.has(cmntId);
  // The filter builds its own list first, so removing posts from the state doesn't disturb the
  // loop.
  for (const post of state.posts.filter((entry) => !stays(entry))) removePost(state, post);
  state.communities = state.communities.filter(stays);
  state.memberships = state.memberships.filter(stays);
  state.joinRequests = state.joinRequests.filter(stays);
  state.notifications = state.notifications.filter(stays);
  state.events = state.events.filter(stays);
  state.talks = state.talks.filter(stays);
  return {};
}

export const manageHandlers = { addChatCommunity, modifyChatCommunity, deleteChatCommunity };
