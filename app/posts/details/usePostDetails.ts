import { useCallback, useRef, useState } from "react";
import { useCloseWhenGone } from "@/components/hooks/useCloseWhenGone";
import { useLatestWhileMounted } from "@/components/hooks/useLatestWhileMounted";
import { useNetworkReturn } from "@/components/hooks/useNetworkReturn";
import { useOneAtATime } from "@/components/hooks/useOneAtATime";
import { useOnFocus } from "@/components/hooks/useOnFocus";
import { useOwnScreen } from "@/components/hooks/useOwnScreen";
import { useScreenInFront } from "@/components/hooks/useScreenInFront";
import { showAlert } from "@/core/alerts";
import { Constant } from "@/core/Constant";
import { useAppEvent } from "@/core/eventBus";
import { sameId } from "@/core/json";
import { withLoadingOverlay } from "@/core/loadingOverlay";
import { nextMoment, useShown } from "@/core/recordChanges";
import type { RouteParams } from "@/navigation/routeParams";
import { setPostFavourite } from "@/posts/model/actions/api";
import { showPostMenu } from "@/posts/model/actions/postMenu";
import { CommunityPostStatusType } from "@/posts/model/PostBean";
import { draftChanges, postChanges } from "@/posts/model/postChanges";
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
  /** Nothing once it has gone. */
  const screen = useLatestWhileMounted({ isInFront: useScreenInFront(), isFilled: held.loadCount > 0 });
  const { close } = useOwnScreen();
  /** When what is shown, or on its way, was asked for. 0 while there is nothing. */
  const askedAt = useRef(0);

  const update = (change: (before: HeldPost) => Partial<HeldPost>) =>
    setHeld((before) => ({ ...before, ...change(before) }));

  const leave = useCallback(() => close(), [close]);

  const postSaveId = postInfo?.postSaveId;
  const load = useCallback(
    async (reference: PostReference) => {
      const thisLoad = nextMoment();
      askedAt.current = thisLoad;
      const answer = await getPostDetails(reference, postSaveId);
      if (thisLoad !== askedAt.current || !screen.current) return;
      const { isInFront, isFilled } = screen.current;
      // Over another screen, a refusal would seem to be about what is done there. The return asks again and tells then.
      const tellsNothing = answer?.post && !answer.isMembersOnly;
      const loaded = tellsNothing || isInFront ? answer : undefined;
      if (!loaded) askedAt.current = 0;
      setHeld((before) => takeIn(before, loaded));
      if (!loaded || tellsNothing) return;
      if (loaded.isMembersOnly) offerToJoin(loaded.refusal ?? "", loaded.community, leave);
      // What can be read already stays, and so does a comment that is being typed.
      else if (loaded.refusal && isFilled) showAlert(loaded.refusal);
      else tellOfMissingPost(loaded.refusal, leave);
    },
    [postSaveId, screen, leave],
  );

  // A draft can name the published post that it changes, and is not that one.
  const shownID = postStatus === CommunityPostStatusType.SAVE ? undefined : (postID ?? held.post.postId);
  const draftID = shownID === undefined ? postSaveId : undefined;
  const loadIfDue = useCallback(() => {
    const changedAt = Math.max(postChanges.writtenAt(shownID), draftChanges.writtenAt(draftID));
    if (askedAt.current > changedAt) return;
    setHeld((before) => ({ ...before, hasFailed: false, isLoaded: before.loadCount > 0 }));
    void load({ postID, cmntID, postStatus, uuid });
  }, [postID, cmntID, postStatus, uuid, shownID, draftID, load]);
  useOnFocus(loadIfDue);
  useNetworkReturn(loadIfDue, held.hasFailed);

  // Every open details screen hears this.
  useAppEvent(Constant.RELOAD_POST_DETAILS_PAGE, (reference) => {
    if (sameId(reference.postID, shownID)) void withLoadingOverlay(() => load(reference));
  });

  useCloseWhenGone(postChanges, shownID);
  useCloseWhenGone(draftChanges, draftID);

  const toggleFavourite = useOneAtATime(async () => {
    update(() => ({ isBookmarking: true }));
    await setPostFavourite({ postId: post.postId ?? postID }, !post.isFavourite);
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
      });
    },
  };
}
