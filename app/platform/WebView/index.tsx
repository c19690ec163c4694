import { useImperativeHandle, useRef } from "react";
import { StyleSheet, View } from "react-native";
import { WebView as NativeWebView } from "react-native-webview";
import { device } from "@/platform/device";
import { files } from "@/platform/files";
import { onlyIn, originOf } from "./origin";
import type { PageState, WebViewProps } from "./types";
import { useAppLinks } from "./useAppLinks";
import { usePageSource } from "./usePageSource";
import { useRenewal } from "./useRenewal";

const ANY_ORIGIN = ["*"];

/** How far iOS says that a load has come before the first byte of the page. */
const FIRST_PROGRESS = 0.1;

export function WebView({ ref, scripts = true, cache, decorative = false, ...props }: WebViewProps) {
  const { onMessage, renderLoading, renderFailure } = props;
  const view = useRef<NativeWebView>(null);
  const source = usePageSource(props.source);
  const storedUri =
    source && "uri" in source && files.isAppPath(source.uri) ? files.displayUri(source.uri) : null;
  const appLinks = useAppLinks(props.tappedAt);
  const renewal = useRenewal();
  const end = props.onEnd ?? renewal.setEnd;
  const hasPage = useRef(false);
  /** Of the page on Android, where a load starts by replacing the one before. */
  const origin = useRef("");
  const showsIndicators = !decorative && !props.hideScrollIndicators;

  useImperativeHandle(ref, () => ({
    goBack: () => view.current?.goBack(),
    goForward: () => view.current?.goForward(),
    reload: () => view.current?.reload(),
    // iOS reports an error for a script whose last value it cannot convert.
    injectJavaScript: (statements, origin) =>
      view.current?.injectJavaScript(`${onlyIn(origin, statements)}\n;true;`),
  }));

  /** A web view cannot load a link to an app, and would put an error in place of its page. */
  function followsLink(url: string): boolean {
    if (!appLinks.isAppLink(url)) return true;
    // Read now: the end of this very load is reported too.
    const hadPage = hasPage.current;
    void appLinks.open(url).then((isOpen) => hadPage || end(isOpen ? "left" : "failed"));
    return false;
  }

  function report(state: PageState) {
    // A site could begin to load another and stop, which Android reports all the same.
    if (device.os === "ios" || originOf(state.url) === origin.current) props.onNavigationStateChange?.(state);
  }

  return (
    <View
      onTouchEndCapture={appLinks.noteTap}
      style={[styles.fill, decorative && styles.untouchable, props.style]}
    >
      {source && !renewal.end && (
        <NativeWebView
          ref={view}
          accessibilityLabel={props.accessibilityLabel}
          source={storedUri ? { uri: storedUri } : source}
          style={(decorative || props.transparent) && styles.transparent}
          originWhitelist={ANY_ORIGIN}
          // A stored document gets the file access that it needs to load, and therefore no scripts.
          javaScriptEnabled={scripts && !storedUri}
          allowFileAccess={storedUri !== null}
          allowingReadAccessToURL={storedUri ?? undefined}
          domStorageEnabled
          // Android asks nobody (plugins/withPagePermissions.js).
          allowsProtectedMedia={props.isTrusted === true}
          geolocationEnabled={props.isTrusted === true}
          mixedContentMode="always"
          allowsInlineMediaPlayback
          allowsFullscreenVideo
          // Android would hand links for a new window to the browser.
          setSupportMultipleWindows={false}
          cacheEnabled={cache !== false}
          incognito={cache === false}
          scrollEnabled={!decorative}
          bounces={!decorative}
          overScrollMode={decorative ? "never" : "always"}
          showsVerticalScrollIndicator={showsIndicators}
          showsHorizontalScrollIndicator={showsIndicators}
          startInLoadingState={renderLoading !== undefined}
          renderLoading={
            renderLoading && (() => <View style={StyleSheet.absoluteFill}>{renderLoading()}</View>)
          }
          renderError={
            renderFailure &&
            (() => <View style={StyleSheet.absoluteFill}>{renderFailure(() => view.current?.reload())}</View>)
          }
          onMessage={onMessage && (({ nativeEvent }) => onMessage(nativeEvent.data, nativeEvent.url))}
          onLoadStart={({ nativeEvent }) => {
            origin.current = originOf(nativeEvent.url);
            hasPage.current ||= device.os === "android";
          }}
          onLoadProgress={({ nativeEvent }) => {
            hasPage.current ||= device.os === "ios" && nativeEvent.progress > FIRST_PROGRESS;
          }}
          onNavigationStateChange={report}
          onShouldStartLoadWithRequest={({ url, isTopFrame }) => isTopFrame === false || followsLink(url)}
          // iOS ends a hidden page's process when memory is short, which would leave the view blank. It reloads
          // no page that was given as text.
          onContentProcessDidTerminate={() => ("html" in source ? end("killed") : view.current?.reload())}
          onRenderProcessGone={({ nativeEvent }) => end(nativeEvent.didCrash ? "failed" : "killed")}
          onLoadEnd={() => {
            hasPage.current = true;
            props.onLoadEnd?.();
          }}
          onError={({ nativeEvent }) => props.onError?.(nativeEvent.description)}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flexGrow: 1 },
  untouchable: { pointerEvents: "none" },
  transparent: { backgroundColor: "transparent" },
});
