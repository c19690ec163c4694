import type { CommunityInfoBean } from "@/community/home/CommunityInfoBean";
import { PendingScreen } from "@/navigation/PendingScreen";
import type { ScreenTable } from "@/navigation/routeParams";
import type { PostContentItem } from "@/posts/model/content/PostContentItem";
import type { PostBean } from "@/posts/model/PostBean";

/** What the editor hands to the publish form. */
interface ComposedPost {
  cmnt?: CommunityInfoBean;
  postType: string;
  postTitle: string;
  postDescription: string;
  mainContent: PostContentItem[];
  additionalContent: PostContentItem[];
  additionalTextFlag?: boolean;
  pinPost: boolean;
}

declare module "@/navigation/routeParams" {
  interface RouteParams {
    CreatePost: { cmnt?: CommunityInfoBean } | undefined;
    EditPost: { cmnt?: CommunityInfoBean; postInfo: PostBean };
    CreatePostV2: { selectedPostType?: string; cmnt?: CommunityInfoBean };
    OverviewCreatePost: { cmnt?: CommunityInfoBean } | undefined;
    CreatePostFinal: ComposedPost;
    EditPostFinal: ComposedPost & { postInfo: PostBean };
  }
}

export const composerScreens = {
  CreatePost: () => PendingScreen,
  EditPost: () => PendingScreen,
  CreatePostV2: () => PendingScreen,
  OverviewCreatePost: () => PendingScreen,
  CreatePostFinal: () => PendingScreen,
  EditPostFinal: () => PendingScreen,
} satisfies ScreenTable;
