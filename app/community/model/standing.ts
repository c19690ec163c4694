import type { CommunityInfoBean, CommunityItem } from "./CommunityInfoBean";

export const CommunityRoleType = {
  OWNER: "Owner",
  ADMIN: "Admin",
  FOLLOWER: "Follower",
  NONMEMBER: "NonMember",
} as const;

export const CommunityJoinRequestType = {
  MEMBER: "M",
  /** No member, and needs no approval. */
  NON_MEMBER: "NM",
  /** No member, and must ask. */
  REQUEST_JOIN: "Y",
  PENDING: "P",
  REJECTED: "R",
  /** As the two above, but the request may not be sent again. */
  X_PENDING: "PX",
  X_REJECTED: "RX",
} as const;

const { OWNER, ADMIN, FOLLOWER } = CommunityRoleType;
const Join = CommunityJoinRequestType;

/** Compares exactly, as the screens where something is created do. */
export const isOwnerOrAdmin = (role: string | undefined) => role === OWNER || role === ADMIN;

export const isInsider = ({ role }: CommunityInfoBean) => isOwnerOrAdmin(role) || role === FOLLOWER;

/** Compares without regard to case, as the screens that change or review something do. */
export const hasRole = (community: Pick<CommunityInfoBean, "role"> | undefined, ...roles: string[]) =>
  roles.some((role) => role.toLowerCase() === community?.role?.toLowerCase());

export const managesCommunity = (community: Pick<CommunityInfoBean, "role"> | undefined) =>
  hasRole(community, OWNER, ADMIN);

/** Whether the community is closed to this user. */
export const isCommunityPrivate = (community: CommunityInfoBean) =>
  community.privacy === "PRIVATE" && !isInsider(community);

export const offersFollow = (community: CommunityItem) =>
  !isInsider(community) && community.allowFollow !== "N" && community.myJoinRequest !== Join.MEMBER;

/** Not yet translated. */
export function followLabel({ myJoinRequest }: CommunityInfoBean): "Follow" | "Pending" | "Rejected" {
  if (myJoinRequest === Join.PENDING || myJoinRequest === Join.X_PENDING) return "Pending";
  return myJoinRequest === Join.REJECTED || myJoinRequest === Join.X_REJECTED ? "Rejected" : "Follow";
}

/** Whether this user's posts wait for approval. The owner's never do. */
export const needsPostApproval = (community: {
  role?: string;
  postApproval?: string;
  postApprovalAdmin?: string;
}) =>
  (community.postApproval === "Y" && community.role === FOLLOWER) ||
  (community.postApprovalAdmin === "Y" && community.role === ADMIN);
