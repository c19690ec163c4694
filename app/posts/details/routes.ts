/*
 * Registers the post screens with the app's navigation under five route names. Each name appears
 * three times: with its params, with the rule for when two openings show the same record, and with
 * a loader for its component. The `satisfies` checks hold the two tables to the shared types while
 * keeping their exact shapes.
 */
import type { CommunityInfoBean } from "@/community/model/CommunityInfoBean";
import type { CommunityParams } from "@/community/model/CommunityParams";
import type { ScreenTable } from "@/navigation/routeParams";
import { onlyOne, type SameRecords, sameIds } from "@/navigation/sameRecord";
import { CommunityPostStatusType, type PostBean, type PostStatus } from "@/posts/model/PostBean";

/**
 * Merges into the shared `RouteParams` interface, so that `RouteParams["PostDetails"]` can be used
 * elsewhere without importing this module.
 */
declare module "@/navigation/routeParams" {
  interface RouteParams {
    PostDetails: {
      postInfo?: PostBean;
      /**
       * Goes before `postInfo.postId` when both are given, except for a draft, which is known by
       * its `postSaveId`.
       */
      postID?: number;
      cmntID?: number;
      postStatus?: PostStatus;
      uuid?: string;
      from?: string;
      isAdmin?: boolean;
      isFavourite?: boolean;
    };
    HomePostList: { title?: string; cmntId?: number | string } | undefined;
    /**
     * Missing values count as their own kind: community 3 without a status gives the record 3,
     * "any", "posts".
     */
    PostListing: { community?: CommunityInfoBean; postStatus?: PostStatus; isDraftPost?: boolean };
    CommunityActivity: CommunityParams;
    /**
     * With `isFavourite` set, the status plays no part in telling records apart.
     */
    HomeFavPostList: {
      title?: string;
      cmntId?: number | string;
      isFavourite?: boolean;
      postStatus?: PostStatus;
    };
  }
}

/** What one record is for each route. */
export const postRecords = {
  // A draft can also name the published post that it changes.
  PostDetails: sameIds(({ postID, uuid, postInfo, postStatus }) =>
    postStatus === CommunityPostStatusType.SAVE
      ? [undefined, undefined, postInfo?.postSaveId]
      : [postID ?? postInfo?.postId, uuid],
  ),
  HomePostList: onlyOne,
  PostListing: sameIds(({ community, postStatus, isDraftPost }) => [
    community?.cmntId ?? "any",
    postStatus ?? "any",
    isDraftPost ? "drafts" : "posts",
  ]),
  CommunityActivity: sameIds(({ cmntInfo, cmntId }) => [cmntInfo?.cmntId ?? cmntId]),
  HomeFavPostList: sameIds(({ isFavourite, postStatus }) => [
    isFavourite ? "favourites" : (postStatus ?? "any"),
  ]),
} satisfies Partial<SameRecords>;

/**
 * The `require` calls sit inside functions, so a screen's module is not loaded from here until its
 * route asks for it. The casts give back the types that `require` loses.
 */
export const postScreens = {
  PostDetails: () =>
    (require("./PostDetailsScreen") as typeof import("./PostDetailsScreen")).PostDetailsScreen,
  HomePostList: () => (require("./lists/HomePostList") as typeof import("./lists/HomePostList")).HomePostList,
  PostListing: () => (require("./lists/PostListing") as typeof import("./lists/PostListing")).PostListing,
  CommunityActivity: () =>
    (require("./lists/CommunityActivity") as typeof import("./lists/CommunityActivity")).CommunityActivity,
  HomeFavPostList: () =>
    (require("./lists/HomeFavPostList") as typeof import("./lists/HomeFavPostList")).HomeFavPostList,
} satisfies ScreenTable;
