import type { CommunityInfoBean } from "@/community/home/CommunityInfoBean";
import type { CommunityParams } from "@/community/home/routes";
import { PendingScreen } from "@/navigation/PendingScreen";
import type { ScreenTable } from "@/navigation/routeParams";
import type { PostBean, PostStatus } from "@/posts/model/PostBean";

declare module "@/navigation/routeParams" {
  interface RouteParams {
    PostDetails: {
      postInfo?: PostBean;
      postID?: number;
      cmntID?: number;
      postStatus?: PostStatus;
      uuid?: string;
      from?: string;
      isAdmin?: boolean;
      isFavourite?: boolean;
    };
    HomePostList: { title?: string; cmntId?: number | string } | undefined;
    PostListing: { community?: CommunityInfoBean; postStatus: PostStatus; isDraftPost?: boolean };
    CommunityActivity: CommunityParams;
    HomeFavPostList: {
      title?: string;
      cmntId?: number | string;
      isFavourite?: boolean;
      postStatus?: PostStatus;
    };
  }
}

export const postScreens = {
  PostDetails: () => PendingScreen,
  HomePostList: () => PendingScreen,
  PostListing: () => PendingScreen,
  CommunityActivity: () => PendingScreen,
  HomeFavPostList: () => PendingScreen,
} satisfies ScreenTable;
