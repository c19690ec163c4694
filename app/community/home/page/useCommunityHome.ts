import { useCallback, useMemo, useState } from "react";
import type { CommunityItem } from "@/community/home/CommunityInfoBean";
import { useIsMounted } from "@/components/useIsMounted";
import { useOnFocus } from "@/components/useOnFocus";
import { AppSession } from "@/core/AppSession";
import { WebServiceURL } from "@/core/WebServiceURL";
import { checkedRequest } from "@/core/webService/checkedRequest";
import { NavigationService } from "@/navigation/NavigationService";
import type { HomePage } from "./homeActions";
import { type HomeState, rightsOf, withRecord } from "./homeState";
import { useCommunityFeed } from "./useCommunityFeed";

/** The community and then its first page of posts, loaded afresh on every focus. */
export function useCommunityHome(opening: CommunityItem) {
  const cmntId = opening.cmntId ?? "";
  const [state, update] = useState<HomeState>({ community: opening });
  const [isRefreshing, setRefreshing] = useState(false);
  const [isUnreached, setUnreached] = useState(false);
  const feed = useCommunityFeed(cmntId, state.community.bannerList);
  const reloadPosts = feed.list.reload;
  const isMounted = useIsMounted();

  const reload = useCallback(async () => {
    let isReached = true;
    setUnreached(false);
    const answer = await checkedRequest(
      WebServiceURL.SEARCH_OTHER_COMMUNITY,
      { cmntId, startIdx: 0 },
      {
        onError() {
          isReached = false;
        },
      },
    );
    update((current) => (answer?.searchList ?? []).reduce(withRecord, current));
    setUnreached(!isReached);
    if (isReached) await reloadPosts();
  }, [cmntId, reloadPosts]);
  useOnFocus(reload);

  const refresh = useCallback(async () => {
    setRefreshing(true);
    await reload();
    setRefreshing(false);
  }, [reload]);

  const page = useMemo<HomePage>(
    () => ({
      ...state,
      rights: rightsOf(state, AppSession.getInstance().isSuperUser),
      update,
      reload,
      leave: () => isMounted() && NavigationService.goBack(),
    }),
    [state, reload, isMounted],
  );

  return { page, isUnreached, feed: { ...feed, list: { ...feed.list, isRefreshing, refresh } } };
}
