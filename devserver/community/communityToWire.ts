/*
 * Turns stored communities into the form the app receives, seen through the eyes of one viewer.
 * `communityToWire` adds what depends on the viewer, such as role and join state, and what is
 * counted or looked up in the state at that moment. The list and tree variants apply it to several
 * communities.
 */
import type { MemberCall } from "../core/area";
import { findMember } from "../core/members";
import { bannersToWire } from "../landing/banners";
import {
  type Community,
  childrenOf,
  isOnboardingDue,
  MAX_TREE_DEPTH,
  membershipsOf,
  pathTo,
  roleOf,
} from "./communities";

/** Who is asking. A whole call will do. */
export type Viewer = Pick<MemberCall, "server" | "state" | "member">;

/**
 * The keys are a request's status with the "X" that `joinStateOf` appends.
 */
const NO_NEW_REQUEST: Record<string, string> = {
  PX: "Your request is with the committee. They meet once a month, so there is no need to send it again.",
  RX: "This community is full for the season and is not taking new requests.",
};

/**
 * The first match decides: membership, then a public community, then the viewer's request. A
 * pending request gives "P", or "PX" where `canReinitiateJoin` is "N", and only the latter finds a
 * text in `NO_NEW_REQUEST`.
 */
function joinStateOf({ state, member }: Viewer, { cmntId, privacy, canReinitiateJoin }: Community): string {
  if (roleOf(state, cmntId, member.email)) return "M";
  if (privacy === "PUBLIC") return "NM";
  const request = state.joinRequests.find((entry) => entry.cmntId === cmntId && entry.email === member.email);
  if (!request) return "Y";
  return canReinitiateJoin === "N" ? `${request.status}X` : request.status;
}

/** A community as every answer carries it, with the viewer's role and join state. */
export function communityToWire(viewer: Viewer, community: Community) {
  const { server, state, member } = viewer;
  // The bare ids stay behind; the answer carries the full categories instead.
  const { categoryIds, ...fields } = community;
  const { cmntId } = community;
  // Runs from the top-level community to this one, so its first entry is the super parent and its
  // length the depth. At three levels `maxChildLevel` becomes "Y".
  const path = pathTo(state, community);
  const creator = findMember(state, community.createBy);
  const myJoinRequest = joinStateOf(viewer, community);
  const countPosts = (status: string) =>
    state.posts.filter((post) => post.cmntId === cmntId && post.postStatus === status).length;

  // The stored fields come first so that later ones can override them. A stored `onboardingStatus`
  // of "P" thus gives way to undefined once this member is onboarded.
  return {
    ...fields,
    role: roleOf(state, cmntId, member.email) ?? "NonMember",
    myJoinRequest,
    onboardingStatus: isOnboardingDue(community, member) ? "P" : undefined,
    reinitiateJoinErrorMsg: NO_NEW_REQUEST[myJoinRequest],
    superUser: member.isSuperUser ? "1" : "0",
    followerCount: membershipsOf(state, cmntId).length,
    totalPendingPost: countPosts("P"),
    totalRejectedPost: countPosts("R"),
    displayName: creator?.name,
    avatar: creator?.avatar,
    mobileNo: creator && creator.region + creator.mobileNumber,
    categories: state.categories.filter(({ categoryId }) => categoryIds.includes(categoryId)),
    superParentCmntId: path[0]?.cmntId,
    breadcrumbs: path.map(({ cmntTitle }) => cmntTitle),
    breadcrumbList: path.map((step) => ({ id: step.cmntId, name: step.cmntTitle })),
    childCmntCount: childrenOf(state, cmntId).length,
    maxChildLevel: path.length >= MAX_TREE_DEPTH ? "Y" : "N",
    bannerList: bannersToWire(server, cmntId),
  };
}

export function communitiesToWire(viewer: Viewer, communities: Community[]) {
  return communities.map((community) => communityToWire(viewer, community));
}

/** The sub-communities, each with its own in `childCmntList`. */
export function treeToWire(viewer: Viewer, parentCmntId: number): object[] {
  // The recursion ends at communities without active children, which get an empty list. An
  // inactive community is skipped together with everything below it.
  return childrenOf(viewer.state, parentCmntId).map((child) => ({
    ...communityToWire(viewer, child),
    childCmntList: treeToWire(viewer, child.cmntId),
  }));
}
