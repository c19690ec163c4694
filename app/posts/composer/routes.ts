/*
 * Registers the composer's screens with the app's navigation: the params each route takes, how two
 * openings of a route are compared, and how its screen is loaded. The params are merged into the
 * shared route types, so screens and navigation calls elsewhere are checked against them. The
 * comparison of the opening routes uses ids, with "any" where none is given, while the two
 * publishing routes compare their whole content.
 */
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import type { ScreenTable } from "@/navigation/routeParams";
import { type SameRecords, sameContent, sameIds } from "@/navigation/sameRecord";
import type { PostBean } from "@/posts/model/PostBean";
import type { ComposedPost } from "./ComposedPost";
import type { NewPostType } from "./newPostType";

/**
 * The composed post travels in the route params, together with what the publishing step needs
 * besides it.
 */
export interface PublishParams extends ComposedPost {
  /** The same post with the link previews that the editor has received since. */
  latest?(): ComposedPost;
  additionalTextFlag: boolean;
  cmnt?: CommunityItem;
  /** The stored post or draft that is being edited. */
  postInfo?: PostBean;
}

declare module "@/navigation/routeParams" {
  interface RouteParams {
    /**
     * May be opened with no params at all, so its screen has to allow for undefined.
     */
    CreatePost: { cmnt?: CommunityItem } | undefined;
    EditPost: { cmnt?: CommunityItem; postInfo: PostBean };
    /**
     * Both parts count in the comparison below: a short post without a community gives "any" and
     * the short type, and so differs from an article without a community.
     */
    CreatePostV2: { selectedPostType?: NewPostType; cmnt?: CommunityItem } | undefined;
    OverviewCreatePost: { cmnt?: CommunityItem } | undefined;
    CreatePostFinal: PublishParams;
    /**
     * The community is required here, since the edit flow has no step in which to pick one.
     */
    EditPostFinal: PublishParams & { cmnt: CommunityItem };
  }
}

/** What one record is for each route. */
export const composerRecords = {
  CreatePost: sameIds(({ cmnt }) => [cmnt?.cmntId ?? "any"]),
  OverviewCreatePost: sameIds(({ cmnt }) => [cmnt?.cmntId ?? "any"]),
  CreatePostV2: sameIds(({ cmnt, selectedPostType }) => [cmnt?.cmntId ?? "any", selectedPostType ?? "any"]),
  EditPost: sameIds(({ postInfo }) => [postInfo.postId, postInfo.postSaveId]),
  CreatePostFinal: sameContent,
  EditPostFinal: sameContent,
} satisfies Partial<SameRecords>;

/**
 * Each `require` sits inside a function, so a screen's module is loaded when its route is first
 * asked for and not when this table is imported. The `typeof import` casts exist only for the type
 * checker and load nothing.
 */
export const composerScreens = {
  CreatePost: () =>
    (require("./oneStep/CreatePostScreen") as typeof import("./oneStep/CreatePostScreen")).CreatePostScreen,
  EditPost: () =>
    (require("./editor/EditPostScreen") as typeof import("./editor/EditPostScreen")).EditPostScreen,
  CreatePostV2: () =>
    (require("./editor/CreatePostV2Screen") as typeof import("./editor/CreatePostV2Screen"))
      .CreatePostV2Screen,
  OverviewCreatePost: () =>
    (require("./overview/OverviewCreatePostScreen") as typeof import("./overview/OverviewCreatePostScreen"))
      .OverviewCreatePostScreen,
  CreatePostFinal: () =>
    (require("./publish/CreatePostFinalScreen") as typeof import("./publish/CreatePostFinalScreen"))
      .CreatePostFinalScreen,
  EditPostFinal: () =>
    (require("./publish/EditPostFinalScreen") as typeof import("./publish/EditPostFinalScreen"))
      .EditPostFinalScreen,
} satisfies ScreenTable;
