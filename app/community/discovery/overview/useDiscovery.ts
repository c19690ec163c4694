/*
 * Supplies the discovery screen with its sections, its loading state and its refresh. One action
 * loads the lists into the store, and selectors derive from there whether anything has arrived and
 * which carousel to show. Each focus also checks whether the tutorial is due.
 */
import { useCallback, useState } from "react";
import { useStore } from "react-redux";
import type { Store } from "redux";
import { getDiscoveryModuleData } from "@/community/discovery/state/actions";
import { useDiscoveryLoad } from "@/community/discovery/state/useDiscoveryLoad";
import { useOnFocus } from "@/components/hooks/useOnFocus";
import { Constant } from "@/core/Constant";
import { inBackground } from "@/core/debugLog";
import { AppImages } from "@/core/look/AppImages";
import { getAsyncStorageData, storeAsyncStorageData } from "@/core/storage";
import { ModalConstant, openModal } from "@/store/actions/modals";
import { useAppSelector } from "@/store/hooks";
import type { RootState } from "@/store/RootState";

export type SectionType = "MY_COMMUNITY" | "SUGGESTED_COMMUNITY" | "TRENDING_COMMUNITY" | "CATEGORY_DISCOVER";

/** Trending communities stand in when there is nothing to suggest. */
export function carouselSection({ listSuggestedCommunityReducer: suggested, landingReducer }: RootState) {
  // Suggestions count only once they are marked as fetched and are not empty; either condition
  // failing moves on to trending.
  if (suggested.isDataFetch && suggested.initialCmntList.length > 0) return "SUGGESTED_COMMUNITY";
  return landingReducer.trendingList.length > 0 ? "TRENDING_COMMUNITY" : undefined;
}

/** Once per sign-in, and only after the member has closed the home feed's interests card. */
export async function showTutorialIfDue(store: Store<RootState>): Promise<void> {
  // The state in memory is checked first, so storage is not read while the card is still open.
  if (!store.getState().isManualCloseCustomiseInterestReducer.status) return;
  if (await getAsyncStorageData(Constant.DISCOVER_CMNT_TUTORIAL_SHOW)) return;
  const tutorialList = [
    AppImages.zr_discoveryModule_tutorial1.img,
    AppImages.zr_discoveryModule_tutorial2.img,
  ];
  store.dispatch(openModal(ModalConstant.TUTORIAL_MODAL, { tutorialList }));
  // Stored after the modal has been dispatched, so an error in opening it leaves the tutorial due.
  await storeAsyncStorageData(Constant.DISCOVER_CMNT_TUTORIAL_SHOW, true);
}

/**
 * A constant, so the loading hook receives the same action on every render.
 */
const LOAD_LISTS = getDiscoveryModuleData({
  getLandingInfoParam: { followingCommunityList: "Y", trendingCommunityList: "N", postList: "N" },
  listSuggestedCommunityParam: {},
  listCommunityCategoryParam: { top: true },
});

export function useDiscovery() {
  const store = useStore<RootState>();
  const carousel = useAppSelector(carouselSection);
  // Either list is enough to replace the placeholders.
  const isLoaded = useAppSelector(
    (state) =>
      state.listFollowedCommunityReducer.isDataFetch || state.listSuggestedCommunityReducer.isDataFetch,
  );
  const { load, isLoading, hasFailed } = useDiscoveryLoad(LOAD_LISTS, isLoaded);
  // Tells a pull from other loads, so that only a load after a refresh shows the spinner.
  const [isPulled, setPulled] = useState(false);

  useOnFocus(
    useCallback(() => {
      inBackground("discovery tutorial", () => showTutorialIfDue(store));
      // The mark outlives the load it was set for; clearing it on focus keeps later loads from
      // showing the spinner.
      setPulled(false);
    }, [store]),
  );

  const sections: SectionType[] = carousel
    ? ["MY_COMMUNITY", carousel, "CATEGORY_DISCOVER"]
    : ["MY_COMMUNITY", "CATEGORY_DISCOVER"];
  return {
    sections,
    isLoaded,
    hasFailed,
    isRefreshing: isPulled && isLoading,
    refresh() {
      setPulled(true);
      load();
    },
  };
}
