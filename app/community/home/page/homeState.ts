import { hasPrivateSetting } from "@/community/home/tree/rowSheet";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { CommunityJoinRequestType, CommunityRoleType, hasRole } from "@/community/model/standing";
import type { PictureChoice } from "@/core/media/choosePicture";

const { OWNER, ADMIN, FOLLOWER } = CommunityRoleType;

export interface HomeState {
  /** The opening record until one has been loaded. */
  community: CommunityItem;
  /** The last role that the server named. The opening record may be old, so its role grants nothing. */
  role?: string;
  /** Shown in place of the record's logo until the next load. */
  logoChoice?: PictureChoice;
}

export const withRecord = (state: HomeState, community: CommunityItem): HomeState => ({
  community,
  role: community.role || state.role,
});

const { REQUEST_JOIN, PENDING, REJECTED, X_PENDING, X_REJECTED } = CommunityJoinRequestType;

export const needsJoinRequest = (community: CommunityItem) =>
  hasPrivateSetting(community) &&
  [REQUEST_JOIN, PENDING, REJECTED, X_PENDING, X_REJECTED].some((state) => state === community.myJoinRequest);

export type HomeRights = ReturnType<typeof rightsOf>;

/** What the page offers. A switch that the record leaves out forbids nothing. */
export function rightsOf({ community, role }: HomeState, isSuperUser: boolean) {
  const isOwner = hasRole({ role }, OWNER);
  const runsIt = hasRole({ role }, OWNER, ADMIN);
  const isMember = hasRole({ role }, OWNER, ADMIN, FOLLOWER);
  return {
    isOwner,
    isMember,
    isSuperUser,
    offersJoin: role !== undefined && !isMember,
    manages: isOwner || isSuperUser,
    canShare: (community.allowShare ?? "Y") === "Y",
    canWrite: runsIt || community.anyoneCanPost !== "N",
    canCreateSubCommunity: runsIt && community.childCommunity !== "N" && community.maxChildLevel !== "Y",
    answersRequests: runsIt && hasPrivateSetting(community),
  };
}

export type MenuEntry = "Unfollow Community" | "Community Settings" | "Share Community" | "Delete Community";

export function menuEntries(rights: HomeRights): MenuEntry[] {
  const offers: [MenuEntry, boolean][] = [
    ["Unfollow Community", !rights.isOwner && (rights.isSuperUser ? !rights.offersJoin : rights.isMember)],
    ["Community Settings", rights.manages],
    ["Share Community", rights.canShare],
    ["Delete Community", rights.isOwner],
  ];
  return offers.filter(([, isOffered]) => isOffered).map(([entry]) => entry);
}
