import { useMemo } from "react";
import { useStore } from "react-redux";
import { pressCommunity, pressFollow } from "@/community/home/CommunityFollowFlow";
import type { CommunityItem } from "@/community/home/CommunityInfoBean";
import { isCommunityPrivate } from "@/community/home/standing";
import { NavigationService } from "@/navigation/NavigationService";
import type { RootState } from "@/store/RootState";
import { refreshCarousels } from "./feedRequests";

/** Presses on the feed's community tiles and cards. A follow reloads the community lists. */
export function useCommunityPresses() {
  const store = useStore<RootState>();
  return useMemo(() => {
    const steps = { onChanged: () => refreshCarousels(store) };
    return {
      onPressCard: (community: CommunityItem) => pressCommunity(community, steps),
      onPressFollow: (community: CommunityItem) => pressFollow(community, steps),
      onPressTile(community: CommunityItem) {
        if (isCommunityPrivate(community)) return pressCommunity(community, steps);
        NavigationService.navigate("CommunityHome", {
          cmntInfo: community,
          logo: community.logo,
          personalisedCmntInfo: store.getState().landingReducer.personalisedCommunityInfo,
        });
      },
    };
  }, [store]);
}
