import { useFocusEffect, useNavigation } from "@react-navigation/native";
import { useCallback, useEffect, useMemo, useRef } from "react";
import { useStore } from "react-redux";
import { useNetworkReturn } from "@/components/hooks/useNetworkReturn";
import type { BackToTopHandle } from "@/components/lists/BackToTopList";
import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";
import { inBackground } from "@/core/debugLog";
import { useAppEvent } from "@/core/eventBus";
import { sameId } from "@/core/json";
import { hasNextPage, loadNextPage, refreshFeed } from "@/posts/feed/feedRequests";
import { setLandingPostLike } from "@/posts/feed/state/actions";
import { postChanges } from "@/posts/model/postChanges";
import { useAppSelector } from "@/store/hooks";
import type { RootState } from "@/store/RootState";
import { sendNotificationFlag } from "./api";

declare module "@/core/eventBus" {
  interface AppEvents {
    /** Asks the feed to load if it is in front and has still to. */
    FEED_MAY_BE_DUE: undefined;
  }
}

/** The feed's posts, when they reload, and the actions that change them. */
export function useHomeFeed() {
  const store = useStore<RootState>();
  const navigation = useNavigation();
  const list = useRef<BackToTopHandle>(null);
  const postList = useAppSelector((state) => state.landingReducer.homePostList);
  const pending = useAppSelector((state) => state.landingRequestReducer.pending);
  const hasPageFailed = useAppSelector((state) => state.landingRequestReducer.failed === "nextPage");

  const onFeedFocus = useCallback(() => {
    const session = AppSession.getInstance();
    const isDue = session.shouldRefreshLandingInfo || !store.getState().landingReducer.homePostList.post;
    if (session.internetIsOffline) return;
    if (!isDue) {
      if (store.getState().landingRequestReducer.failed === "nextPage") loadNextPage(store);
      return;
    }
    session.setRefreshLandingInfo(false);
    refreshFeed(store);
  }, [store]);

  useEffect(() => {
    // The saved feed has come through no workflow, which would have told the session.
    const { personalisedCommunityInfo = {} } = store.getState().landingReducer;
    AppSession.getInstance().setPersonalisedCommunityInfo(personalisedCommunityInfo);
    inBackground("notification setting", sendNotificationFlag);
  }, [store]);

  // The saved feed shows a like at the next start too, before anything is loaded.
  useEffect(
    () =>
      postChanges.subscribe((liked) => {
        const post = store
          .getState()
          .landingReducer.homePostList.post?.find(({ postId }) => sameId(postId, liked));
        if (post) store.dispatch(setLandingPostLike(postChanges.shown(post)));
      }),
    [store],
  );

  useFocusEffect(
    useCallback(() => {
      onFeedFocus();
      return () => {
        const isRefreshing = store.getState().landingRequestReducer.pending === "refresh";
        if (isRefreshing) AppSession.getInstance().setRefreshLandingInfo(true);
      };
    }, [onFeedFocus, store]),
  );

  // What was to open over the feed may have opened nothing, and the network may have been away.
  const refreshIfDue = useCallback(
    () => void (navigation.isFocused() && onFeedFocus()),
    [navigation, onFeedFocus],
  );
  useAppEvent("FEED_MAY_BE_DUE", refreshIfDue);
  useNetworkReturn(refreshIfDue);

  useAppEvent(Constant.RELOAD_HOME_PAGE, () => {
    if (!navigation.isFocused()) return;
    AppSession.getInstance().setRefreshLandingInfo(true);
    list.current?.backToTop();
    onFeedFocus();
  });

  // Stable, so that a change to one post draws only its own row again.
  const actions = useMemo(
    () => ({
      refresh: () => refreshFeed(store),
      loadNextPage: () => loadNextPage(store),
      onDeleteEnded() {
        AppSession.getInstance().setRefreshLandingInfo(true);
        refreshIfDue();
      },
    }),
    [refreshIfDue, store],
  );

  return {
    list,
    posts: postList.post,
    hasMore: hasNextPage(postList),
    /** The next page waits for a scroll. */
    isRunDry: postList.isRunDry === true,
    pending,
    hasPageFailed,
    ...actions,
  };
}
