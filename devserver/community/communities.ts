import type { Member } from "../core/members";
import { found } from "../core/Refusal";
import type { State } from "../core/state";

export type YesNo = "Y" | "N";
export type Role = "Owner" | "Admin" | "Follower";

export const DEFAULT_SWITCHES = {
  anyoneCanPost: "Y",
  postApproval: "N",
  postApprovalAdmin: "N",
  childCommunity: "Y",
  allowLike: "Y",
  allowComment: "Y",
  allowShare: "Y",
  chatBot: "N",
  showCoverImage: "Y",
} satisfies Record<string, YesNo>;

/** Fields have their wire names, and all of them go to the app. */
export interface Community extends Record<keyof typeof DEFAULT_SWITCHES, YesNo> {
  cmntId: number;
  uuid: string;
  parentCmntId?: number;
  cmntTitle: string;
  cmntDesc: string;
  searchTag: string;
  logo: string;
  coverImage: string;
  fullCoverImage: string;
  privacy: "PUBLIC" | "PRIVATE";
  /** Active, waiting for a super user's verdict, or rejected. */
  cmntStatus: "A" | "P" | "R";
  createBy: string;
  createDt: string;
  categoryIds: number[];
  botId?: string;
  /** "N": a join request cannot be sent a second time. */
  canReinitiateJoin?: YesNo;
  allowFollow?: YesNo;
  /** Its followers cannot leave. */
  permanentFlag?: boolean;
  onboardingStatus?: "P";
  onboardingTitle?: string;
  onboardingField1Label?: string;
  remark?: string;
}

export interface Membership {
  id: number;
  cmntId: number;
  email: string;
  role: Role;
}

export interface JoinRequest {
  cmntId: number;
  email: string;
  /** Pending or rejected. An approved request becomes a membership. */
  status: "P" | "R";
  createDt: string;
}

declare module "../core/state" {
  interface State {
    communities: Community[];
    memberships: Membership[];
    joinRequests: JoinRequest[];
    categories: { categoryId: number; name: string; image: string }[];
  }
}

declare module "../core/members" {
  interface Member {
    /** In the member's order. They lead the followed list and make up the customised feed. */
    pinnedCommunityIds?: number[];
    /** Communities whose notifications the member has switched off. */
    mutedCommunityIds?: number[];
    interestCategoryIds?: number[];
    /** Communities to which the member has proved an address of their institution. */
    onboardedCommunityIds?: number[];
  }
}

export const MAX_TREE_DEPTH = 3;

export function getCommunity(state: State, cmntId: number): Community {
  return found(
    state.communities.find((community) => community.cmntId === cmntId),
    "community",
  );
}

export function isOnboardingDue(
  { cmntId, onboardingStatus }: { cmntId: number; onboardingStatus?: string },
  member: Member,
): boolean {
  return onboardingStatus === "P" && !member.onboardedCommunityIds?.includes(cmntId);
}

export function activeCommunities(state: State): Community[] {
  return state.communities.filter(({ cmntStatus }) => cmntStatus === "A");
}

export function childrenOf(state: State, cmntId: number): Community[] {
  return activeCommunities(state).filter(({ parentCmntId }) => parentCmntId === cmntId);
}

/** From the top-level community down to this one. */
export function pathTo(state: State, community: Community): Community[] {
  const { parentCmntId } = community;
  return parentCmntId ? [...pathTo(state, getCommunity(state, parentCmntId)), community] : [community];
}

export function membershipsOf(state: State, cmntId: number): Membership[] {
  return state.memberships.filter((membership) => membership.cmntId === cmntId);
}

export function roleOf(state: State, cmntId: number, email: string): Role | undefined {
  return state.memberships.find((entry) => entry.cmntId === cmntId && entry.email === email)?.role;
}

/** Whether the member owns or administers the community, or is a super user. */
export function canModerate(state: State, cmntId: number, member: Member): boolean {
  const role = roleOf(state, cmntId, member.email);
  return role === "Owner" || role === "Admin" || member.isSuperUser === true;
}

/** The active communities that the member belongs to, the pinned ones first. */
export function joinedCommunities(state: State, member: Member): Community[] {
  const pins = member.pinnedCommunityIds ?? [];
  const rank = ({ cmntId }: Community) => (pins.includes(cmntId) ? pins.indexOf(cmntId) : pins.length);
  return activeCommunities(state)
    .filter(({ cmntId }) => roleOf(state, cmntId, member.email))
    .sort((a, b) => rank(a) - rank(b));
}

export function ownedCommunities(state: State, member: Member): Community[] {
  return joinedCommunities(state, member).filter(
    ({ cmntId }) => roleOf(state, cmntId, member.email) === "Owner",
  );
}

/** The active communities that the member could still join. */
export function otherCommunities(state: State, member: Member): Community[] {
  return activeCommunities(state).filter(
    ({ cmntId, allowFollow }) => allowFollow !== "N" && !roleOf(state, cmntId, member.email),
  );
}

export function mostFollowedFirst(state: State, communities: Community[]): Community[] {
  const size = ({ cmntId }: Community) => membershipsOf(state, cmntId).length;
  return communities.toSorted((a, b) => size(b) - size(a));
}

export function matchesKeyword({ cmntTitle, searchTag }: Community, keyword: string): boolean {
  return `${cmntTitle} ${searchTag}`.toLowerCase().includes(keyword.trim().toLowerCase());
}
