import type { CommunityInfoBean } from "@/community/model/CommunityInfoBean";
import { CommunityRoleType, hasRole } from "@/community/model/standing";
import { AppSession } from "@/core/AppSession";

export const isOwnerOf = (community: CommunityInfoBean) => hasRole(community, CommunityRoleType.OWNER);

/** Stricter than the session's own flag, which the number 1 sets too. */
export const isSuperUser = () => AppSession.getInstance().personalisedCommunityInfoCache.superUser === "1";
