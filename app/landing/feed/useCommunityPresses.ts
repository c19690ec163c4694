/*
 * Gives the feed's tiles and cards one stable set of press handlers. Those that may change
 * membership run the shared follow flow and refresh the carousels afterwards.
 */
import { useMemo } from "react";
import { useStore } from "react-redux";
import { pressCommunity, pressFollow } from "@/community/model/CommunityFollowFlow";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { isCommunityPrivate } from "@/community/model/standing";
import { NavigationService } from "@/navigation/NavigationService";
import { refreshCarousels } from "@/posts/feed/feedRequests";
import type { RootState } from "@/store/RootState";

/** Presses on the feed's community tiles and cards. A follow reloads the community lists. */
export function useCommunityPresses() {
  const store = useStore<RootState>();
  // The store does not change, so the handlers keep their identity and memoised tiles are not
  // redrawn for them.
  return useMemo(() => {
    const steps = { onChanged: () => refreshCarousels(store) };
    return {
      onPressCard: (community: CommunityItem) => pressCommunity(community, steps),
      onPressFollow: (community: CommunityItem) => pressFollow(community, steps),
      onPressTile(community: CommunityItem) {
        // A private community goes through the press flow; any other opens directly.
        if (isCommunityPrivate(community)) return pressCommunity(community, steps);
        // `personalisedCmntInfo` is read at the press, so it is current without a subscription.
        NavigationService.navigate("CommunityHome", {
          cmntInfo: community,
          logo: community.logo,
          personalisedCmntInfo: store.getState().landingReducer.personalisedCommunityInfo,
        });
      },
    };
  }, [store]);
}
