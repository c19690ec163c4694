import type { Constant } from "@/core/Constant";

// The routes that links lead to. A screen that takes more merges it into its interface here.

export interface PostDetailsParams {
  uuid?: string | null;
  from?: string;
}

/** A community as the server sends it. */
export interface CommunityOnWire {
  logo?: string | null;
}

export interface CommunityHomeParams {
  cmntInfo: CommunityOnWire;
  logo?: string | null;
}

export interface MarketPlaceItemDetailsParams {
  itemId?: string | number | null;
  from?: string;
}

export interface MarketPlaceParams {
  searchKeyword?: string | null;
  backButton?: boolean;
}

export interface EventDetailsParams {
  eventId: string | number;
}

export interface WebViewOptions {
  /** The community from which the page is opened. */
  currentCommunityId?: string;
  currentCommunityTitle?: string;
  /** Page content to show in place of the address. */
  webSource?: string;
  /** The page belongs to the QR scanning flow. */
  runLocalQRScan?: boolean;
  hideMoreOptions?: boolean;
  hideTopBar?: boolean;
  headerWithThemeColor?: boolean;
  enableCache?: boolean;
  isIgnoreWebBack?: boolean;
  hideWebviewForward?: boolean;
  /** Passed through to the page. */
  extraData?: unknown;
}

export interface WebViewScreenParams extends WebViewOptions {
  url: string;
  title?: string;
}

export interface TNCViewParams {
  title?: string;
  webviewData?: string;
}

declare module "@/navigation/routeParams" {
  interface RouteParams {
    PostDetails: PostDetailsParams;
    CommunityHome: CommunityHomeParams;
    MarketPlaceItemDetails: MarketPlaceItemDetailsParams;
    MarketPlace: MarketPlaceParams | undefined;
    [Constant.TAB_NAME_MARKETPLACE]: MarketPlaceParams | undefined;
    EventDetails: EventDetailsParams;
    WebViewScreen: WebViewScreenParams;
    TNCView: TNCViewParams;
  }
}
