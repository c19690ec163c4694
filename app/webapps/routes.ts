import type { RouteName, ScreenTable } from "@/navigation/routeParams";
import { onlyOne, type SameRecords, sameContent, sameIds } from "@/navigation/sameRecord";
import type { PostContext } from "./host/WebAppHost";

declare module "@/navigation/routeParams" {
  interface RouteParams {
    WebViewScreen: {
      url?: string;
      title?: string;
      currentCommunityId?: number | string;
      currentCommunityTitle?: string;
      /** Loaded when `url` is empty. */
      webSource?: { uri: string } | { html: string };
      runLocalQRScan?: boolean;
      hideMoreOptions?: boolean;
      /** The post from which the page was opened. */
      extraData?: PostContext;
      hideTopBar?: boolean;
      headerWithThemeColor?: boolean;
      enableCache?: boolean;
      isIgnoreWebBack?: boolean;
      hideWebviewForward?: boolean;
    };
    TNCView: { title?: string; webviewData?: string };
    /** Its screen holds the logged-in stack, so the navigation tree registers it. */
    WebAppLanding:
      | { initialRouteName?: RouteName; initialParamsPeblo?: RouteParams["PebloProfileScreen"] }
      | undefined;
    PebloProfileScreen: { isNormalScreen?: boolean } | undefined;
  }
}

/** What one record is for each route. */
export const webPageRecords = {
  // The same page can be asked for with another header, or from another post.
  WebViewScreen: sameContent,
  TNCView: sameContent,
  WebAppLanding: sameIds(({ initialRouteName }) => [initialRouteName ?? "Landing"]),
  PebloProfileScreen: onlyOne,
} satisfies Partial<SameRecords>;

export const webPageScreens = {
  WebViewScreen: () =>
    (require("./screens/WebViewScreen") as typeof import("./screens/WebViewScreen")).WebViewScreen,
  TNCView: () => (require("./screens/TncWebScreen") as typeof import("./screens/TncWebScreen")).TncWebScreen,
} satisfies ScreenTable;

export const partnerScreens = {
  PebloProfileScreen: () =>
    (require("./screens/PebloProfileScreen") as typeof import("./screens/PebloProfileScreen"))
      .PebloProfileScreen,
} satisfies ScreenTable;
