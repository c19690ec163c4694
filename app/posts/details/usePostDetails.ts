import { useCallback, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from "react";
import { useOneAtATime } from "@/components/hooks/useOneAtATime";
import { useOnFocus } from "@/components/hooks/useOnFocus";
import { useScreenInFront } from "@/components/hooks/useScreenInFront";
import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";
import { useAppEvent } from "@/core/eventBus";
import { withLoadingOverlay } from "@/core/loadingOverlay";
import { NavigationService } from "@/navigation/NavigationService";
import type { RouteParams } from "@/navigation/routeParams";
import { callLikeUnlikePostAPI, setPostFavourite } from "@/posts/model/actions/api";
import { showPostMenu } from "@/posts/model/actions/postMenu";
import { getPostDetails, type PostReference } from "./api";
import { type HeldPost, holdPost, takeIn } from "./heldPost";
import { confirmBookmark, offerToJoin } from "./prompts";
import { withLike } from "./ShownPost";

export type PostDetailsState = ReturnType<typeof usePostDetails>;

/** Loads the post of the details screen, and follows it or its successor while the screen is open. */
export function usePostDetails(params: RouteParams["PostDetails"]) {
  const [held, setHeld] = useState(() => holdPost(params.postInfo, params.isFavourite));
  /** Rises whenever another post takes over the screen. */
  const [visit, setVisit] = useState(0);
  const screen = useRef({
    reference: params as PostReference,
    postSaveId: params.postInfo?.postSaveId,
    visit,
    latestLoad: 0,
    loadsOnFocus: true,
    isOpen: true,
  }).current;

  useLayoutEffect(() => {
    screen.isOpen = true;
    return () => {
      screen.isOpen = false;
    };
  }, [screen]);

  /** Goes back, unless the screen has closed or shows another post by then. */
  const leaverOf = useCallback(
    (visited: number) => () => {
      if (screen.isOpen && screen.visit === visited) NavigationService.goBack();
    },
    [screen],
  );
  const leave = leaverOf(visit);

  const load = useCallback(async () => {
    const thisLoad = ++screen.latestLoad;
    screen.loadsOnFocus = false;
    const loaded = await getPostDetails(screen.reference, screen.postSaveId);
    if (thisLoad !== screen.latestLoad || !screen.isOpen) return;
    setHeld((before) => takeIn(before, loaded));
    if (loaded?.joinMessage !== undefined)
      offerToJoin(loaded.joinMessage, loaded.community, leaverOf(screen.visit));
  }, [screen, leaverOf]);

  useOnFocus(
    useCallback(() => {
      if (screen.loadsOnFocus) void load();
    }, [screen, load]),
  );

  const shows = (postID?: number) => postID === (screen.reference.postID ?? held.post.postId);

  function show(reference: PostReference) {
    if (!shows(reference.postID)) {
      screen.postSaveId = undefined;
      setVisit(++screen.visit);
      setHeld(holdPost());
    }
    screen.reference = reference;
    void withLoadingOverlay(load);
  }

  // Every open details screen hears this. A covered one keeps its post, unless its route is given another.
  const isInFront = useScreenInFront();
  useAppEvent(Constant.RELOAD_POST_DETAILS_PAGE, (reference) => {
    if (isInFront || shows(reference.postID)) show(reference);
  });

  // Opening a post while this screen is lower in the stack comes back here, with only the parameters changed.
  const followRoute = useEffectEvent((postID?: number) => {
    if (postID !== undefined && !shows(postID))
      show({ postID, cmntID: params.cmntID, postStatus: params.postStatus });
  });
  useEffect(() => followRoute(params.postID), [params.postID]);

  /** Changes the post that this render shows, and no later one. */
  function update(change: (before: HeldPost) => Partial<HeldPost>) {
    if (visit === screen.visit) setHeld((before) => ({ ...before, ...change(before) }));
  }

  const toggleFavourite = useOneAtATime(async () => {
    const isFavourite = !held.isFavourite;
    update(() => ({ isBookmarking: true }));
    const isAccepted = await setPostFavourite(
      { postId: held.post.postId ?? screen.reference.postID },
      isFavourite,
    );
    update((before) => ({
      isBookmarking: false,
      isFavourite: isAccepted ? isFavourite : before.isFavourite,
    }));
  });

  return {
    ...held,
    visit,
    leave,

    pressBookmark: () => confirmBookmark(held.post, toggleFavourite),

    async setLiked(isLiked: boolean) {
      AppSession.getInstance().setRefreshLandingInfo(true);
      const answered = await callLikeUnlikePostAPI(held.post, isLiked);
      if (answered) update(({ post }) => ({ post: withLike(post, answered) }));
    },

    countComments: (change: number) =>
      update(({ post }) => ({
        post: { ...post, commentsCount: Math.max(0, (post.commentsCount ?? 0) + change) },
      })),

    openMenu() {
      if (held.loadCount === 0) return;
      showPostMenu(held.post, {
        community: held.community ?? {},
        alertsRefusedDelete: true,
        onEdit() {
          screen.loadsOnFocus = true;
        },
        onDeleteEnded(isDeleted) {
          if (!isDeleted) return;
          AppSession.getInstance().setRefreshLandingInfo(true);
          leave();
        },
      });
    },
  };
}
