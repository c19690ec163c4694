import type { PageState } from "@/platform/WebView/types";
import type { PostBean } from "@/posts/model/PostBean";

export type PostContext = Partial<
  Pick<
    PostBean,
    | "postId"
    | "postTitle"
    | "postDesc"
    | "additionalTextFlag"
    | "webUrl"
    | "mediaVideo"
    | "mediaImage"
    | "coordinate"
  >
>;

/** What the screen around a hosted page tells it, and lets it change. */
export interface WebAppHost {
  /** On an attendance screen, leaving goes to the home tab. */
  scanPrambLanding?: boolean;
  /** A full-screen web app: no scroll bars, and app screens open in the web-app container. */
  isWebApp?: boolean;
  currentCommunityId?: number | string;
  currentCommunityTitle?: string;
  themeColor?: string;
  /** The post from which the page was opened. */
  extraData?: PostContext;
  onNavigationStateChange?(state: PageState): void;
  getTitle?(title: string): void;
  onCallbackHideTopBar?(hidden: boolean): void;
  onCallbackHideMoreOptions?(hidden: boolean): void;
  onCallbackManualCloseWebview?(): void;
  hideWebBack?(hidden: boolean): void;
  hideWebForward?(hidden: boolean): void;
  hideWebCloseButton?(hidden: boolean): void;
  onScanPrambResult?(): void;
}
