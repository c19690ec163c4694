import { communityAdminScreens, communitySettingsScreens } from "@/community/admin/routes";
import { communityScreens } from "@/community/home/routes";
import { feedScreens } from "@/landing/routes";
import { postScreens } from "@/posts/details/routes";
import { ScreenStack } from "./ScreenStack";

const screens = {
  ...feedScreens,
  ...communitySettingsScreens,
  // Also on the logged-in stack: from the feed they open inside the tab, from elsewhere full screen.
  CommunityHome: communityScreens.CommunityHome,
  SubCommunity: communityScreens.SubCommunity,
  CommunityInfo: communityAdminScreens.CommunityInfo,
  CommunityActivity: postScreens.CommunityActivity,
  PostDetails: postScreens.PostDetails,
};

/** The content of the "News Feed" tab. */
export function CommunityStackScreens() {
  return <ScreenStack screens={screens} initialRouteName="Home" />;
}
