import type { Store } from "redux";
import { Constant } from "@/core/Constant";
import { eventBus } from "@/core/eventBus";
import { storeNewerProfile } from "@/core/user/storeNewerProfile";
import { refreshFeed } from "@/posts/feed/feedRequests";
import { setIsCustomizedLandingPost } from "@/store/actions/switches";
import type { RootState } from "@/store/RootState";
import { saveCustomFeed } from "./api";

/** Narrows the feed to these communities, or with none widens it again. Nothing changes unless it was saved. */
export async function applyCustomFeed(store: Store<RootState>, communityIds: number[]): Promise<void> {
  const isCustomized = communityIds.length > 0;
  if (!(await saveCustomFeed(communityIds, isCustomized))) return;
  void storeNewerProfile({ isCustomizedLandingPost: isCustomized });
  store.dispatch(setIsCustomizedLandingPost(isCustomized));
  eventBus.emit(Constant.HOME_FEED_CONFIG, isCustomized);
  refreshFeed(store);
}
