import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { getMediaURL } from "@/core/files/mediaURL";
import { pickFields } from "@/core/pickFields";
import { NavigationService } from "@/navigation/NavigationService";
import { SWITCH_NAMES } from "./communitySwitches";

// biome-ignore format: a table reads better in rows
const COPIED = [
  ...SWITCH_NAMES, "logo", "searchTag", "cmntId", "parentCmntId", "categories", "createBy", "displayName", "avatar",
] as const;

/** A community as the community form starts from it. */
export interface CommunityFormRecord extends Pick<CommunityItem, (typeof COPIED)[number]> {
  /** The logo's address. */
  uri?: string | null;
  title?: string;
  desc?: string;
}

/** Opens the form for the owner to edit the community, or for a super user to review it. */
export function openCommunityForm(getType: "edit" | "approve", community: CommunityItem): void {
  const userProfile: CommunityFormRecord = {
    ...pickFields<CommunityItem>(community, COPIED),
    uri: getMediaURL(community.logo),
    title: community.cmntTitle,
    desc: community.cmntDesc,
  };
  NavigationService.push("CreateCommunity", { getSetting: {}, getType, userProfile });
}
