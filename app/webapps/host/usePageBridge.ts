import { type RefObject, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from "react";
import { SOCKET_EMIT } from "@/chat/protocol/socketEvents";
import { useScreenInFront } from "@/components/hooks/useScreenInFront";
import { useAppEvent } from "@/core/eventBus";
import { onHardwareBack } from "@/platform/hardwareBack";
import type { WebViewHandle } from "@/platform/WebView/types";
import { PageBridge } from "./PageBridge";
import type { WebAppHost } from "./WebAppHost";

/** One bridge for the life of a view, tied to the chat socket and the back button. */
export function usePageBridge(host: WebAppHost, view: RefObject<WebViewHandle | null>): PageBridge {
  const latestHost = useRef(host);
  useLayoutEffect(() => {
    latestHost.current = host;
  });
  const [bridge] = useState(
    () =>
      new PageBridge(
        () => latestHost.current,
        () => view.current,
      ),
  );

  useAppEvent(SOCKET_EMIT.ON_RECEIVE_WEBVIEW_SOCKET_DATA, (packet) =>
    bridge.onReceiveSocketWebviewData(packet),
  );

  // A page under another screen, or in a hidden tab, has no say in the back button.
  const isInFront = useScreenInFront();
  const handleBackButton = useEffectEvent(() => isInFront && bridge.handleBackButton());
  useEffect(() => onHardwareBack(() => handleBackButton()), []);

  return bridge;
}
