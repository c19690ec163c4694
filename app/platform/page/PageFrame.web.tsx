/*
 * Shows a page in an iframe and keeps its own history of it, since the parent cannot read a
 * sandboxed frame's. Steps from the ref go through the history and mount a new frame; messages
 * from the page come back through the listener, update the history and title, and are reported to
 * the parent.
 */
import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import type { WebViewProps } from "@/platform/WebView.types";
import { frameAttributes } from "./frameAttributes.web";
import { PageHistory } from "./PageHistory.web";

const INLINE_PAGE = "about:blank";

/** One source in a sandboxed frame. It talks to the page through "/web-view-relay.js". */
export function PageFrame({ ref, source, scripts = true, ...props }: WebViewProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const [history] = useState(() => new PageHistory("uri" in source ? source.uri : INLINE_PAGE));
  const [shown, setShown] = useState({ source, generation: 0 });
  const [hasLoaded, setHasLoaded] = useState(false);
  // While requested is true, the next page message belongs to a load started here, not to a link
  // followed inside the page.
  const page = useRef({ title: "", requested: true });
  const attributes = frameAttributes(shown.source, scripts, window.location.origin);
  const isRefused = attributes === null;

  const report = (loading: boolean) =>
    props.onNavigationStateChange?.({ ...history.state, title: page.current.title, loading });

  function go(steps: number) {
    // A step that the history turns down leaves the frame alone. Otherwise the new generation
    // changes the iframe's key, so even a reload of the same address mounts a fresh frame.
    if (!history.move(steps)) return;
    const { url } = history.state;
    page.current = { title: "", requested: true };
    setShown(({ generation }) => ({
      source: url === INLINE_PAGE ? source : { uri: url },
      generation: generation + 1,
    }));
  }

  useImperativeHandle(ref, () => ({
    goBack: () => go(-1),
    goForward: () => go(1),
    reload: () => go(0),
    injectJavaScript: (script) => frame.current?.contentWindow?.postMessage({ zarnel: "run", script }, "*"),
  }));

  const receive = useEffectEvent(({ source: sender, data }: MessageEvent) => {
    // Any window can post to this one. Messages count only from the frame now mounted, so late
    // ones from a replaced frame are dropped.
    if (!sender || sender !== frame.current?.contentWindow) return;
    if (data?.zarnel === "message") props.onMessage?.(String(data.text), history.state.url);
    if (data?.zarnel !== "page") return;
    // Inline content may report an address such as "about:srcdoc"; with one name for all of these,
    // a step back to it finds the source prop again.
    const url = String(data.url).startsWith("about:") ? INLINE_PAGE : String(data.url);
    // A requested page already has its history entry, so its reported address, perhaps after a
    // redirect, overwrites that entry. Later addresses add a new one.
    if (page.current.requested) history.replace(url);
    else history.visit(url);
    page.current = { title: String(data.title), requested: false };
    report(data.loading === true);
  });

  const refuse = useEffectEvent(() => props.onError?.("Only http and https pages can be shown"));

  useEffect(() => {
    const listener = (event: MessageEvent) => receive(event);
    window.addEventListener("message", listener);
    return () => window.removeEventListener("message", listener);
  }, []);

  useEffect(() => {
    if (isRefused) refuse();
  }, [isRefused]);

  function finishLoading() {
    // This is not set back, so the loading view covers the first load only.
    setHasLoaded(true);
    report(false);
    props.onLoadEnd?.();
  }

  // This return must stay below the hooks, whose order may not change between renders.
  if (isRefused) return null;
  const background = props.decorative || props.transparent ? "transparent" : "#fff";
  return (
    <>
      <iframe
        key={shown.generation}
        ref={frame}
        title={props.accessibilityLabel}
        allow="fullscreen; autoplay"
        scrolling={props.decorative ? "no" : undefined}
        style={{ position: "absolute", width: "100%", height: "100%", border: 0, background }}
        onLoad={finishLoading}
        {...attributes}
      />
      {!hasLoaded && props.renderLoading && (
        <View style={StyleSheet.absoluteFill}>{props.renderLoading()}</View>
      )}
    </>
  );
}
