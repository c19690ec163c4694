import { useCallback, useState } from "react";
import { useCloseWhenGone } from "@/components/hooks/useCloseWhenGone";
import { useLatestWhileMounted } from "@/components/hooks/useLatestWhileMounted";
import { useOneAtATime } from "@/components/hooks/useOneAtATime";
import { useOwnScreen } from "@/components/hooks/useOwnScreen";
import { useRecord } from "@/components/hooks/useRecord";
import { useScreenInFront } from "@/components/hooks/useScreenInFront";
import { showAlert } from "@/core/alerts";
import { Constant } from "@/core/Constant";
import { useAppEvent } from "@/core/eventBus";
import { sameId } from "@/core/json";
import { withLoadingOverlay } from "@/core/loadingOverlay";
import { useShown } from "@/core/recordChanges";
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
  const { postID, postStatus, postInfo, isFavourite } = params;
  const [held, setHeld] = useState(() => holdPost(postInfo && { isFavourite, ...postInfo }));
  const post = useShown(postChanges, held.post);
  /** Nothing once it has gone. */
  const screen = useLatestWhileMounted({ params, isInFront: useScreenInFront() });
  const { close } = useOwnScreen();
  const leave = useCallback(() => close(), [close]);

  const update = (change: (before: HeldPost) => Partial<HeldPost>) =>
    setHeld((before) => ({ ...before, ...change(before) }));

  // Stays the same when a share link's post gets its id, or that would be loaded twice.
  const load = useCallback(
    async (reference?: PostReference) => {
      const { params = {} } = screen.current ?? {};
      const answer = await getPostDetails(reference ?? params, params.postInfo?.postSaveId);
      const tellsNothing = answer?.post && !answer.isMembersOnly;
      // Over another screen, a refusal would seem to be about what is done there. The return asks again and tells then.
      return tellsNothing || screen.current?.isInFront ? answer : undefined;
    },
    [screen],
  );

  // A draft can name the published post that it changes, and is not that one.
  const shownID = postStatus === CommunityPostStatusType.SAVE ? undefined : (postID ?? held.post.postId);
  const draftID = shownID === undefined ? postInfo?.postSaveId : undefined;
  const { record, hasFailed, reload, reloadBy } = useRecord(load, {
    changedAt: () => Math.max(postChanges.writtenAt(shownID), draftChanges.writtenAt(draftID)),
    onRecord(loaded) {
      const { post, community, refusal, isMembersOnly } = loaded;
      setHeld((before) => takeIn(before, loaded));
      if (isMembersOnly) offerToJoin(refusal ?? "", community, leave);
      // What can be read already stays, and so does a comment that is being typed.
      else if (refusal && held.loadCount > 0) showAlert(refusal);
      else if (!post) tellOfMissingPost(refusal, leave);
    },
  });

  // Every open details screen hears this.
  useAppEvent(Constant.RELOAD_POST_DETAILS_PAGE, (reference) => {
    if (sameId(reference.postID, shownID)) void withLoadingOverlay(() => reloadBy(() => load(reference)));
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
    /** The first load has ended, however it ended. */
    isLoaded: record !== undefined || hasFailed,
    hasFailed,
    /** Neither the opener nor the server has given anything to show. */
    isBlank: Object.keys(held.post).length === 0,
    tryAgain: reload,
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
