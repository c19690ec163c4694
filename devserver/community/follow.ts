/*
 * Decides what a follow call does from the standing that communityToWire works out for the caller.
 * The checks come first, and state is touched after them: "NM" gains a membership, while other
 * standings get a pending request and its moderators a notice.
 */
import type { MemberCall } from "../core/area";
import { Refusal } from "../core/Refusal";
import { nextId } from "../core/state";
import { now } from "../core/time";
import { notify } from "../notifications/notifications";
import { getCommunity, membershipsOf } from "./communities";
import { communityToWire } from "./communityToWire";

/** Joins a public community at once; for a private one it records a request, or renews it. */
export function followOtherpplCommunity(call: MemberCall) {
  const { state, member, body } = call;
  const community = getCommunity(state, body.number("cmntId"));
  const { myJoinRequest, reinitiateJoinErrorMsg } = communityToWire(call, community);
  // Comes before the refusals, so following again is a harmless repeat even where following is
  // switched off.
  if (myJoinRequest === "M") return {};
  if (community.cmntStatus !== "A" || community.allowFollow === "N")
    throw new Refusal("This community cannot be followed.");
  if (reinitiateJoinErrorMsg) throw new Refusal(reinitiateJoinErrorMsg);

  const { cmntId } = community;
  const { email } = member;
  // Clears the caller's earlier request before either outcome, so a renewed request replaces a
  // rejected one instead of standing beside it.
  state.joinRequests = state.joinRequests.filter((entry) => entry.cmntId !== cmntId || entry.email !== email);
  if (myJoinRequest === "NM") {
    state.memberships.push({ id: nextId(state), cmntId, email, role: "Follower" });
    return {};
  }
  state.joinRequests.push({ cmntId, email, status: "P", createDt: now() });
  const moderators = membershipsOf(state, cmntId).flatMap((entry) =>
    entry.role === "Follower" ? [] : [entry.email],
  );
  const message = "%Initiator% asked to follow your community.";
  notify(state, moderators, { category: "COMMUNITY_JOIN_APPROVAL", cmntId, sender: email, message });
  return {};
}
