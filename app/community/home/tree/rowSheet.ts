/*
 * Decides which action sheet a row gets from the user's role in the community and, for outsiders,
 * from its privacy and the state of their request. The result is plain data with untranslated
 * texts: the tree list translates it for display and reports the chosen entry back in English.
 */
import type { CommunityInfoBean } from "@/community/model/CommunityInfoBean";
import { CommunityJoinRequestType, CommunityRoleType, followLabel } from "@/community/model/standing";

/** Which sheet a row of the tree showed. */
export enum CmntRoleType {
  OWNER = 0,
  ADMIN = 1,
  FOLLOWER = 2,
  NON_MEMBER = 3,
  NON_MEMBER_PRIVATE = 4,
  NON_MEMBER_PRIVATE_PENDING = 5,
  NON_MEMBER_PRIVATE_REJECT = 6,
}

/** Always in English, whatever language the sheet showed. */
export type RowSheetEntry =
  "Follow" | "Pending" | "Request to Follow" | "Rejected" | "Edit Community" | "Delete Community" | "Cancel";

interface RowSheet {
  type?: CmntRoleType;
  /**
   * A translation key, left out when there is nothing to say.
   */
  title?: string;
  /** Without "Cancel", which every sheet has. */
  entries: RowSheetEntry[];
}

/**
 * Case does not matter, so "private" counts too, and a missing value counts as not private. The
 * row uses the same test for its lock.
 */
export const hasPrivateSetting = ({ privacy }: CommunityInfoBean) => privacy?.toUpperCase() === "PRIVATE";

const actions = (type: CmntRoleType, ...entries: RowSheetEntry[]) => ({
  type,
  title: "Please select an action",
  entries,
});

/**
 * Order matters: a community that is not private offers "Follow" before any request state is
 * looked at, and REQUEST_JOIN is settled before the label is asked for. A private one whose label
 * is neither "Pending" nor "Rejected" gets a sheet with just "Cancel".
 */
function outsiderSheet(community: CommunityInfoBean): RowSheet {
  if (!hasPrivateSetting(community)) return actions(CmntRoleType.NON_MEMBER, "Follow");
  if (community.myJoinRequest === CommunityJoinRequestType.REQUEST_JOIN)
    return actions(CmntRoleType.NON_MEMBER_PRIVATE, "Request to Follow");
  const label = followLabel(community);
  if (label === "Pending") return actions(CmntRoleType.NON_MEMBER_PRIVATE_PENDING, label);
  return label === "Rejected" ? actions(CmntRoleType.NON_MEMBER_PRIVATE_REJECT, label) : { entries: [] };
}

export function rowSheetOf(community: CommunityInfoBean): RowSheet {
  switch (community.role) {
    case CommunityRoleType.NONMEMBER:
      return outsiderSheet(community);
    case CommunityRoleType.OWNER:
      return actions(CmntRoleType.OWNER, "Edit Community", "Delete Community");
    case CommunityRoleType.ADMIN:
      return { type: CmntRoleType.OWNER, title: "You are already an Admin for this Community", entries: [] };
    case CommunityRoleType.FOLLOWER:
      return { type: CmntRoleType.FOLLOWER, title: "You are already following this Community", entries: [] };
    // An unknown or missing role gives no type, title or entry, which leaves "Cancel" alone on the
    // sheet.
    default:
      return { entries: [] };
  }
}
