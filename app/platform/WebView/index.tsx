import { useImperativeHandle, useRef } from "react";
import { StyleSheet, View } from "react-native";
import { WebView as NativeWebView } from "react-native-webview";
import { files } from "@/platform/files";
import { linking } from "@/platform/linking";
import { appAddresses, isAppLink } from "./appLinks";
import { onlyIn } from "./origin";
import type { WebViewProps } from "./types";
import { usePageSource } from "./usePageSource";

const ANY_ORIGIN = ["*"];

/** Any page may ask for these; what they open asks the member again. */
const CONTACT_LINK = /^(?:tel|sms|mailto):/i;
/** A page must not start other apps by itself. */
const TAP_MS = 1_000;

async function openInApp(url: string) {
  for (const address of appAddresses(url)) if (await linking.openUrl(address)) return;
}

export function WebView({ ref, scripts = true, cache, decorative = false, ...props }: WebViewProps) {
  const { onMessage, renderLoading, renderFailure } = props;
  const view = useRef<NativeWebView>(null);
  const source = usePageSource(props.source);
  const storedUri =
    source && "uri" in source && files.isAppPath(source.uri) ? files.displayUri(source.uri) : null;
  const tappedAt = useRef(0);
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
    if (!isAppLink(url)) return true;
    if (CONTACT_LINK.test(url) || Date.now() - tappedAt.current < TAP_MS) void openInApp(url);
    return false;
  }

  return (
    <View
      onTouchEndCapture={() => {
        tappedAt.current = Date.now();
      }}
      style={[styles.fill, decorative && styles.untouchable, props.style]}
    >
      {source && (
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
          onNavigationStateChange={props.onNavigationStateChange}
          onShouldStartLoadWithRequest={({ url, isTopFrame }) => isTopFrame === false || followsLink(url)}
          // iOS ends a hidden page's process when memory is short, which would leave the view blank.
          onContentProcessDidTerminate={() => view.current?.reload()}
          onLoadEnd={props.onLoadEnd}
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
