/*
 * Hosts a web page and joins it to the app through a bridge. The outer component decides whether
 * there is a page at all: it swaps in a failure view when the page has ended, and mounts a new one
 * on renewal. The inner component holds the web view, the bridge and the scanners. Messages and
 * navigation go from the page to the bridge, and scan results go back through it. Callers steer
 * the page by a handle.
 */
import {
  type ReactElement,
  type Ref,
  useEffect,
  useImperativeHandle,
  useRef,
  useState,
  useSyncExternalStore,
} from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { QRScanning } from "@/assets/scanpramb/QRScanning";
import { CommonStyles } from "@/components/CommonStyles";
import { PageSpinner } from "@/components/frames/PageSpinner";
import { useScreenInFront } from "@/components/hooks/useScreenInFront";
import { logFailure } from "@/core/debugLog";
import { translate } from "@/core/i18n/translate";
import { Palette } from "@/core/look/Palette";
import { NavigationService } from "@/navigation/NavigationService";
import { device } from "@/platform/device";
import { elapsed } from "@/platform/support/elapsed";
import { WebView } from "@/platform/WebView";
import type { PageEnd, WebSource, WebViewHandle, WebViewProps } from "@/platform/WebView/types";
import { useRenewal } from "@/platform/WebView/useRenewal";
import { FullScreenScanner } from "@/qr/model/scanner/FullScreenScanner";
import type { QrScanViewProps } from "@/qr/model/scanner/QrScanView";
import { PageFailure } from "./host/PageFailure";
import { qrRedirectOf, qrResultScript } from "./host/pageScripts";
import { QueuedScanModal } from "./host/QueuedScanModal";
import { usePageBridge } from "./host/usePageBridge";
import type { WebAppHost } from "./host/WebAppHost";

export interface WebAppHandle {
  onBack(): void;
  goWebBack(): void;
  goWebForward(): void;
}

interface WebAppInterfaceProps extends WebAppHost {
  ref?: Ref<WebAppHandle>;
  /** Read once, as is `qrscanResult`: give the view a new key to show another page. */
  source?: WebSource;
  /** Shows the app's own result page for `qrscanResult` instead of `source`. */
  runLocalQRScan?: boolean;
  qrscanResult?: string;
  /** `onBack` leaves the screen without stepping back in the page. */
  isIgnoreWebBack?: boolean;
  /**
   * Reloads when it turns true, so the caller has to switch it as the screen gains focus.
   */
  reloadOnFocus?: boolean;
  /** The member, and not the server, has opened the page, which may therefore lead straight into another app. */
  openedByTap?: boolean;
  /** Without it the page runs in private mode. */
  enableCache?: boolean;
  /** Lets what lies beneath show through the page. */
  transparent?: boolean;
  style?: StyleProp<ViewStyle>;
  renderLoading?(): ReactElement;
  onLoad?(): void;
}

/**
 * Picks the first page. Without runLocalQRScan it is the given source. With it, a scan result that
 * yields a redirect opens that address, and any other gives the built-in page along with the text
 * to fill in.
 */
function firstPage(props: WebAppInterfaceProps): { source?: WebSource; qrResult?: string } {
  if (!props.runLocalQRScan) return { source: props.source };
  const uri = qrRedirectOf(props.qrscanResult ?? "");
  if (uri) return { source: { uri } };
  return { source: { html: QRScanning(translate("Scan result")) }, qrResult: props.qrscanResult };
}

/** Shows a hosted page and lets it talk to the app (docs/web-apps.md). */
export function WebAppInterface({ openedByTap, ...props }: WebAppInterfaceProps) {
  // Keeps the time of the tap and not just the fact, measured once when the component mounts.
  const [tappedAt, setTappedAt] = useState(() => (openedByTap ? elapsed() : undefined));
  const { end, setEnd, renew } = useRenewal(useScreenInFront());
  const { onCallbackManualCloseWebview: close } = props;
  // A page that was left closes its host when there is a close callback. Without one it is treated
  // like any other end.
  const onEnd = (reason: PageEnd) => (reason === "left" && close ? close() : setEnd(reason));

  // Nothing is drawn, but this component stays mounted, so useRenewal can still bring the page
  // back.
  if (end === "killed") return null;
  // A touch on the failure view counts as a new tap, even if the page was not opened by one. The
  // capture phase notes it whichever child handles the touch.
  if (end) {
    return (
      <View style={CommonStyles.defaultFlex} onTouchEndCapture={() => setTappedAt(elapsed())}>
        <PageFailure reload={renew} />
      </View>
    );
  }
  // Unmounted as long as an end is set, so a renewed page gets a new web view and bridge and reads
  // its source again.
  return <HostedPage {...props} tappedAt={tappedAt} onEnd={onEnd} />;
}

type HostedPageProps = Omit<WebAppInterfaceProps, "openedByTap"> & Pick<WebViewProps, "tappedAt" | "onEnd">;

/** A web view and its bridge, which live and end together. */
function HostedPage({ ref, ...props }: HostedPageProps) {
  const view = useRef<WebViewHandle>(null);
  const bridge = usePageBridge(props, view);
  const { scanner } = bridge;
  // The initializer runs on mounting only, so a caller that passes a new source object on each
  // render does not restart the page.
  const [{ source, qrResult }] = useState(() => firstPage(props));
  // A scan is going on as long as the store holds a value. Subscribing makes the scanner appear
  // and go without any change of props.
  const isScanning = useSyncExternalStore(scanner.running.subscribe, scanner.running.get) !== undefined;
  const { isOpen } = bridge.authorisation;
  const isTrusted = useSyncExternalStore(isOpen.subscribe, isOpen.get);

  // Leaves the screen only when the bridge had no step back to take.
  const goWebBack = () => void (bridge.stepBack() || NavigationService.goBack());
  // Without a dependency list the handle is renewed after each render, so onBack follows the
  // present isIgnoreWebBack.
  useImperativeHandle(ref, () => ({
    onBack: props.isIgnoreWebBack ? NavigationService.goBack : goWebBack,
    goWebBack,
    // Does nothing before the web view exists and, unlike going back, never leaves the screen.
    goWebForward: () => view.current?.goForward(),
  }));

  // Runs after mounting and when the flag changes, not on focus itself. Going from false to true
  // reloads, while staying true does nothing.
  useEffect(() => {
    if (props.reloadOnFocus) view.current?.reload();
  }, [props.reloadOnFocus]);

  function finishLoading() {
    // The text can be handed over only when the page has loaded. This happens at each load end, so
    // a reloaded result page is filled again. It is skipped for a redirect or a given source,
    // which have no qrResult.
    if (qrResult) view.current?.injectJavaScript(qrResultScript(qrResult), "");
    props.onLoad?.();
  }

  const onScan: QrScanViewProps["onScan"] = ({ text }, from) => scanner.finish(text, from);

  // The white backdrop is left out for a transparent page, or it would hide what lies beneath.
  // Without a source no web view is made, but the scanners are still mounted.
  return (
    <View style={[CommonStyles.defaultFlex, !props.transparent && styles.backdrop, props.style]}>
      {source && (
        <View style={CommonStyles.defaultFlex}>
          <WebView
            ref={view}
            source={source}
            accessibilityLabel={translate("Web page")}
            cache={props.enableCache === true}
            transparent={props.transparent}
            isTrusted={isTrusted}
            hideScrollIndicators={props.isWebApp}
            tappedAt={props.tappedAt}
            onEnd={props.onEnd}
            renderLoading={props.renderLoading ?? (() => <PageSpinner />)}
            renderFailure={(reload) => <PageFailure reload={reload} />}
            onMessage={(text, sender) => bridge.receive(text, sender)}
            onNavigationStateChange={(state) => bridge.navigated(state)}
            onLoadEnd={finishLoading}
            onError={(description) => {
              // The bridge lives on after a failed load, so it has to be told to drop what it
              // holds for that page.
              bridge.forgetPageWishes();
              logFailure("web page", description);
            }}
          />
        </View>
      )}
      <FullScreenScanner
        framed={device.os === "android"}
        visible={isScanning}
        onScan={onScan}
        onClose={() => scanner.abandon()}
      />
      <QueuedScanModal onResult={(text) => bridge.answerModalScan(text)} />
    </View>
  );
}

const styles = StyleSheet.create({ backdrop: { backgroundColor: Palette.color.COLOR_WHITE_THREE } });
