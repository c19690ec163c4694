import { PendingScreen } from "@/navigation/PendingScreen";
import type { RouteName, ScreenTable } from "@/navigation/routeParams";
import type { PostBean } from "@/posts/model/PostBean";

declare module "@/navigation/routeParams" {
  interface RouteParams {
    WebViewScreen: {
      url: string;
      title?: string;
      currentCommunityId?: number | string;
      currentCommunityTitle?: string;
      /** Loaded when `url` is empty. */
      webSource?: { uri: string } | { html: string };
      runLocalQRScan?: boolean;
      hideMoreOptions?: boolean;
      /** The post from which the page was opened. */
      extraData?: PostBean;
      hideTopBar?: boolean;
      headerWithThemeColor?: boolean;
      enableCache?: boolean;
      isIgnoreWebBack?: boolean;
      hideWebviewForward?: boolean;
    };
    TNCView: { title?: string; webviewData: string };
    /** Its screen holds the logged-in stack, so the navigation tree registers it. */
    WebAppLanding:
      | { initialRouteName?: RouteName; initialParamsPeblo?: RouteParams["PebloProfileScreen"] }
      | undefined;
    PebloProfileScreen: { isNormalScreen?: boolean } | undefined;
  }
}

export const webPageScreens = {
  WebViewScreen: () => PendingScreen,
  TNCView: () => PendingScreen,
} satisfies ScreenTable;

export const partnerScreens = {
  PebloProfileScreen: () => PendingScreen,
} satisfies ScreenTable;
