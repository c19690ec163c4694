import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import { frameAttributes } from "./frameAttributes.web";
import { originOf } from "./origin";
import { PageHistory } from "./PageHistory.web";
import type { WebViewProps } from "./types";

const INLINE_PAGE = "about:blank";

/** A page sends a text for the app, or says where it is. It may send anything else too, and lie. */
type PageMessage = Partial<Record<"text" | "url" | "title" | "loading", unknown>>;

/** A document in the frame. Nothing but the document itself is at the other end of its port. */
interface Page {
  origin: string;
  port: MessagePort;
}

/** One source in a sandboxed frame. It talks to the page through "/web-view-relay.js". */
export function PageFrame({ ref, source, scripts = true, ...props }: WebViewProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const [history] = useState(() => new PageHistory("uri" in source ? source.uri : INLINE_PAGE));
  const [shown, setShown] = useState({ source, generation: 0 });
  const [hasLoaded, setHasLoaded] = useState(false);
  const page = useRef<Page>(undefined);
  /** Scripts for a page whose port is still on its way: the frame's "load" event can overtake it. */
  const waiting = useRef<{ statements: string; origin: string }[]>([]);
  const title = useRef("");
  /** The next document to speak is the one that the app asked for, and not one that the frame went on to. */
  const isRequested = useRef(true);
  const attributes = frameAttributes(shown.source, scripts, window.location.origin);
  const isRefused = attributes === null;

  const report = (loading: boolean) =>
    props.onNavigationStateChange?.({ ...history.state, title: title.current, loading });

  function show(next: typeof source) {
    page.current = undefined;
    waiting.current = [];
    title.current = "";
    isRequested.current = true;
    setShown(({ generation }) => ({ source: next, generation: generation + 1 }));
  }

  function go(steps: number) {
    if (!history.move(steps)) return;
    const { url } = history.state;
    show(url === INLINE_PAGE ? source : { uri: url });
  }

  function injectJavaScript(statements: string, origin: string) {
    if (!page.current) waiting.current.push({ statements, origin });
    else if (page.current.origin === origin) page.current.port.postMessage(statements);
  }

  useImperativeHandle(ref, () => ({
    goBack: () => go(-1),
    goForward: () => go(1),
    reload: () => go(0),
    injectJavaScript,
  }));

  function follow({ origin }: Page, { url, title: newTitle, loading }: PageMessage) {
    const claim = String(url);
    const address = origin && originOf(claim) === origin ? claim : origin || INLINE_PAGE;
    if (isRequested.current) history.replace(address);
    else history.visit(address);
    title.current = String(newTitle);
    isRequested.current = false;
    report(loading === true);
  }

  const hear = useEffectEvent((sender: Page, data: PageMessage) => {
    if ("text" in data) props.onMessage?.(String(data.text), sender.origin);
    else if (sender === page.current) follow(sender, data);
  });

  const meet = useEffectEvent(({ source: sender, origin, data, ports: [port] }: MessageEvent) => {
    if (!sender || sender !== frame.current?.contentWindow || data?.zarnel !== "page" || !port) return;
    const hasOwnOrigin = attributes?.sandbox.includes("allow-same-origin");
    const requestedOrigin = "uri" in shown.source ? originOf(shown.source.uri) : "";
    const url = String(data.url);
    const isExpected = isRequested.current && originOf(url) === requestedOrigin;
    // Nothing tells one site from another in a frame without an origin, so the app itself loads where it has gone.
    if (!hasOwnOrigin && !isExpected) {
      if (!originOf(url)) return;
      history.visit(url);
      show({ uri: url });
      return;
    }
    const newPage = { origin: hasOwnOrigin ? originOf(origin) : requestedOrigin, port };
    port.onmessage = (event) => hear(newPage, Object(event.data));
    page.current = newPage;
    for (const { statements, origin: target } of waiting.current.splice(0))
      injectJavaScript(statements, target);
    follow(newPage, data);
  });

  const refuse = useEffectEvent(() => props.onError?.("Only http and https pages can be shown"));

  useEffect(() => {
    const listener = (event: MessageEvent) => meet(event);
    window.addEventListener("message", listener);
    return () => window.removeEventListener("message", listener);
  }, []);

  useEffect(() => {
    if (isRefused) refuse();
  }, [isRefused]);

  function finishLoading() {
    setHasLoaded(true);
    report(false);
    props.onLoadEnd?.();
  }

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
