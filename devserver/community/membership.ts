/*
 * Lists a community's members and join requests, and changes who belongs to it and in which role.
 * Handlers that act on one existing membership go through managedMembership, which finds it,
 * checks the caller and protects the owner; join requests are found by community and e-mail
 * instead. Approval turns a request into a membership. Ownership moves by transfer alone here, as
 * removal, role changes and leaving all refuse the owner.
 */
import type { MemberCall } from "../core/area";
import { findMember } from "../core/members";
import { pageSizeOf } from "../core/paging";
import { found, Refusal } from "../core/Refusal";
import { chatIdOf } from "../core/sharedSettings";
import { nextId, type State } from "../core/state";
import { notify } from "../notifications/notifications";
import { canModerate, getCommunity, type Membership, membershipsOf, roleOf } from "./communities";
import { namedCommunities } from "./manage";

/**
 * The order is the sort order of the member list: indexOf gives 0 for the owner, so owners come
 * first.
 */
const RANKS = ["Owner", "Admin", "Follower"];

function checkModerates({ state, member }: MemberCall, cmntId: number) {
  if (!canModerate(state, cmntId, member)) throw new Refusal("Only the owner or an admin can do this.");
}

/**
 * Falls back to empty texts, so a membership whose member can't be found is still listed.
 */
function personOf(state: State, email: string) {
  const person = findMember(state, email);
  return { name: person?.name ?? "", avatar: person?.avatar ?? "" };
}

/** The membership that `id` names, when the caller may change it. The owner's is never open to that. */
function managedMembership(call: MemberCall): Membership {
  const membership = found(
    call.state.memberships.find(({ id }) => id === call.body.number("id")),
    "member",
  );
  // Checks the rights in the membership's own community, not in one named by the body, so an admin
  // of one community cannot change members of another.
  checkModerates(call, membership.cmntId);
  if (membership.role === "Owner") throw new Refusal("The owner cannot be removed or given another role.");
  return membership;
}

function getChatCmntMember({ state, member, body }: MemberCall) {
  const { cmntId, privacy } = getCommunity(state, body.number("cmntId"));
  if (privacy === "PRIVATE" && !roleOf(state, cmntId, member.email) && !member.isSuperUser)
    throw new Refusal("Only its members can see who follows a private community.");
  // The sort is stable: members of equal rank keep the order in which membershipsOf gave them.
  const all = membershipsOf(state, cmntId)
    .sort((a, b) => RANKS.indexOf(a.role) - RANKS.indexOf(b.role))
    .map(({ id, email, role }) => ({ id, role, userId: chatIdOf(email), ...personOf(state, email) }));
  // A search covers the whole list and returns without paging or a nextStartIdx.
  if (body.has("searchKey")) {
    const key = body.text("searchKey").trim().toLowerCase();
    return { member: all.filter(({ name }) => name.toLowerCase().includes(key)) };
  }
  // Unlike other offset lists, only an empty page repeats its offset: the app discards a page that does.
  const startIdx = body.number("startIdx");
  const page = all.slice(startIdx, startIdx + pageSizeOf(state));
  // With 23 members and pages of 10, the offsets run 0, 10, 20, 23; asking from 23 gives an empty
  // page and 23 again.
  return { member: page, nextStartIdx: startIdx + page.length };
}

function getCommunityJoinRequest(call: MemberCall) {
  const { state, body } = call;
  const { cmntId } = getCommunity(state, body.number("cmntId"));
  checkModerates(call, cmntId);
  const pendingList = state.joinRequests
    .filter((request) => request.cmntId === cmntId && request.status === "P")
    .map(({ email }) => ({ id: findMember(state, email)?.id, userId: email, ...personOf(state, email) }));
  // With nothing pending the field is left out, not sent as an empty list.
  return pendingList.length > 0 ? { pendingList } : {};
}

/**
 * Just a request with status "P" can be answered, so a second answer to the same request finds
 * nothing.
 */
function answerJoinRequest(call: MemberCall, isApproved: boolean) {
  const { state, member, body } = call;
  const [cmntId, email] = [body.number("cmntId"), body.text("email")];
  checkModerates(call, cmntId);
  const request = found(
    state.joinRequests.find(
      (entry) => entry.cmntId === cmntId && entry.email === email && entry.status === "P",
    ),
    "request",
  );
  if (!isApproved) {
    // A rejected request is kept, which lets the member's later standing show the rejection.
    request.status = "R";
    return;
  }
  // An approved request goes as its membership arrives, so nobody is both a follower and an
  // applicant.
  state.joinRequests = state.joinRequests.filter((entry) => entry !== request);
  state.memberships.push({ id: nextId(state), cmntId, email, role: "Follower" });
  const message = "%Initiator% approved your request to follow.";
  notify(state, [email], { category: "COMMUNITY", cmntId, cmntStatus: "A", sender: member.email, message });
}

/**
 * "X" removes a member by membership id, while "A" and "R" answer a request by community and
 * e-mail.
 */
function updateMemberStatus(call: MemberCall) {
  const { state, body } = call;
  const status = body.oneOf("memberStatus", ["A", "R", "X"]);
  if (status === "X") {
    const removed = managedMembership(call);
    body.text("remark");
    state.memberships = state.memberships.filter((membership) => membership !== removed);
  } else {
    answerJoinRequest(call, status === "A");
  }
  return {};
}

function assignAdminChatCmnt(call: MemberCall) {
  const isRevoked = call.body.oneOf("revoke", ["true", "false"]) === "true";
  // The right side is plain data and the checks sit in managedMembership, which throws before the
  // role is assigned. An admin may change other admins, and also step down.
  managedMembership(call).role = isRevoked ? "Follower" : "Admin";
  return {};
}

function transferOwnerChatCmnt(call: MemberCall) {
  // The heir may be an admin or a follower. Naming oneself fails here, as an owner's membership is
  // refused.
  const heir = managedMembership(call);
  const own = membershipsOf(call.state, heir.cmntId).find(({ email }) => email === call.member.email);
  // managedMembership lets admins through, so ownership needs its own check. It looks at the
  // caller's own role, and a super user who isn't the owner is refused as well.
  if (own?.role !== "Owner") throw new Refusal("Only the owner can hand the community over.");
  // Both roles change together after the checks, which keeps one owner. The former owner becomes a
  // follower, not an admin.
  own.role = "Follower";
  heir.role = "Owner";
  return {};
}

function unfollowCommunity(call: MemberCall) {
  const { state, member } = call;
  // All the communities are checked before any membership is removed, so one that cannot be left
  // keeps the member in the others as well.
  const ids = namedCommunities(call).map(({ cmntId, cmntTitle, permanentFlag }) => {
    if (permanentFlag) throw new Refusal(`${cmntTitle} cannot be left.`);
    if (roleOf(state, cmntId, member.email) === "Owner")
      throw new Refusal(`Hand ${cmntTitle} over to another member before you leave it.`);
    return cmntId;
  });
  // Keeps everybody else's entries. Leaving a community that the member hadn't joined changes
  // nothing.
  state.memberships = state.memberships.filter(
    ({ cmntId, email }) => email !== member.email || !ids.includes(cmntId),
  );
  return {};
}

/** Who belongs to a community, and in which role. */
export const membershipHandlers = {
  getChatCmntMember,
  getCommunityJoinRequest,
  updateMemberStatus,
  assignAdminChatCmnt,
  transferOwnerChatCmnt,
  unfollowCommunity,
};
