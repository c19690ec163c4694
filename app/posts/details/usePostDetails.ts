import { useCallback, useRef, useState } from "react";
import { useIsMounted } from "@/components/hooks/useIsMounted";
import { useNetworkReturn } from "@/components/hooks/useNetworkReturn";
import { useOneAtATime } from "@/components/hooks/useOneAtATime";
import { useOnFocus } from "@/components/hooks/useOnFocus";
import { useOwnScreen } from "@/components/hooks/useOwnScreen";
import { Constant } from "@/core/Constant";
import { useAppEvent } from "@/core/eventBus";
import { withLoadingOverlay } from "@/core/loadingOverlay";
import { useShown } from "@/core/recordChanges";
import type { RouteParams } from "@/navigation/routeParams";
import { showPostMenu } from "@/posts/model/actions/postMenu";
import { bookmarkPost, postChanges } from "@/posts/model/postChanges";
import { getPostDetails, type PostReference } from "./api";
import { type HeldPost, holdPost, takeIn } from "./heldPost";
import { confirmBookmark, offerToJoin, tellOfMissingPost } from "./prompts";

export type PostDetailsState = ReturnType<typeof usePostDetails>;

/** Loads the post of a details screen and follows its changes. */
export function usePostDetails(params: RouteParams["PostDetails"]) {
  const { postID, cmntID, postStatus, postInfo, isFavourite } = params;
  // Once its id is known, a share link's post is asked for by that.
  const uuid = postID === undefined ? params.uuid : undefined;
  const [held, setHeld] = useState(() => holdPost(postInfo && { isFavourite, ...postInfo }));
  const post = useShown(postChanges, held.post);
  const isOpen = useIsMounted();
  const { close } = useOwnScreen();
  const loadsOnFocus = useRef(true);
  const latestLoad = useRef(0);

  const update = (change: (before: HeldPost) => Partial<HeldPost>) =>
    setHeld((before) => ({ ...before, ...change(before) }));

  const leave = useCallback(() => close(), [close]);

  const postSaveId = postInfo?.postSaveId;
  const load = useCallback(
    async (reference: PostReference) => {
      const thisLoad = ++latestLoad.current;
      const loaded = await getPostDetails(reference, postSaveId);
      if (thisLoad !== latestLoad.current || !isOpen()) return;
      setHeld((before) => takeIn(before, loaded));
      // The next return to the screen asks again.
      if (!loaded) loadsOnFocus.current = true;
      else if (loaded.isMembersOnly) offerToJoin(loaded.refusal ?? "", loaded.community, leave);
      else if (!loaded.post) tellOfMissingPost(loaded.refusal, leave);
    },
    [postSaveId, isOpen, leave],
  );

  const loadIfDue = useCallback(() => {
    if (!loadsOnFocus.current) return;
    loadsOnFocus.current = false;
    setHeld((before) => ({ ...before, hasFailed: false, isLoaded: before.loadCount > 0 }));
    void load({ postID, cmntID, postStatus, uuid });
  }, [postID, cmntID, postStatus, uuid, load]);
  useOnFocus(loadIfDue);
  useNetworkReturn(loadIfDue, held.hasFailed);

  // Every open details screen hears this.
  const shownID = postID ?? held.post.postId;
  useAppEvent(Constant.RELOAD_POST_DETAILS_PAGE, (reference) => {
    // A draft has no id, and a push may name none.
    if (shownID !== undefined && reference.postID === shownID) void withLoadingOverlay(() => load(reference));
  });

  useAppEvent("POST_CHANGED", ({ postId }) => {
    if (postId !== undefined && String(postId) === String(shownID)) loadsOnFocus.current = true;
  });

  const toggleFavourite = useOneAtATime(async () => {
    update(() => ({ isBookmarking: true }));
    await bookmarkPost({ postId: post.postId ?? postID }, !post.isFavourite);
    update(() => ({ isBookmarking: false }));
  });

  return {
    ...held,
    post,
    /** Neither the opener nor the server has given anything to show. */
    isBlank: Object.keys(held.post).length === 0,
    tryAgain: loadIfDue,
    leave,

    pressBookmark: () => confirmBookmark(held.post, toggleFavourite),

    openMenu() {
      if (held.loadCount === 0) return;
      showPostMenu(held.post, {
        community: held.community ?? {},
        alertsRefusedDelete: true,
        onDeleteEnded(isDeleted) {
          if (isDeleted) leave();
        },
      });
    },
  };
}
