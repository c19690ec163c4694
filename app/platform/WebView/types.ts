import type { ReactElement, Ref } from "react";
import type { StyleProp, ViewStyle } from "react-native";

/** `uri` is a web address or an app path. No page can read the app's other files or its storage. */
export type WebSource = { uri: string } | { html: string; baseUrl?: string };

export interface PageState {
  url: string;
  title: string;
  loading: boolean;
  canGoBack: boolean;
  canGoForward: boolean;
}

/**
 * Why a view has no page, and never will have: the system has ended it to save memory, it has led into another app
 * before there was anything to see, or else it has failed.
 */
export type PageEnd = "killed" | "left" | "failed";

export interface WebViewHandle {
  goBack(): void;
  goForward(): void;
  reload(): void;
  /** Runs statements in the page if it is of this origin; "" stands for a page given as text. */
  injectJavaScript(statements: string, origin: string): void;
}

export interface WebViewProps {
  ref?: Ref<WebViewHandle>;
  source: WebSource;
  accessibilityLabel: string;
  style?: StyleProp<ViewStyle>;
  /** On by default. */
  scripts?: boolean;
  /** False makes the view private, which on Android empties the one cookie jar of all views and HTTP calls. */
  cache?: boolean;
  /** A see-through page that neither scrolls nor takes touches, such as an animation. */
  decorative?: boolean;
  transparent?: boolean;
  /** The page may use the camera, the microphone and the location. Without it, only iOS asks the member for them. */
  isTrusted?: boolean;
  hideScrollIndicators?: boolean;
  /** When the member tapped to open the page, on the clock of `elapsed`. It may then lead on into another app. */
  tappedAt?: number;
  /** Gets what a page passes to `window.ReactNativeWebView.postMessage`, and the page's address or origin. */
  onMessage?(data: string, url: string): void;
  onNavigationStateChange?(state: PageState): void;
  onLoadEnd?(): void;
  onError?(description: string): void;
  /** The view is to be taken down. Without this it starts afresh by itself. */
  onEnd?(end: PageEnd): void;
  /** Covers the view until the first page has loaded. */
  renderLoading?(): ReactElement;
  /** Covers the view while it has no page because that could not be loaded. */
  renderFailure?(reload: () => void): ReactElement;
}
