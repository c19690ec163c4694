import { useState } from "react";
import type { RouteParams } from "@/navigation/routeParams";
import type { WebAppHost } from "@/webapps/host/WebAppHost";

/** The header of the web view screen, and the callbacks through which its page reshapes it. */
export function usePageHeader(params: RouteParams["WebViewScreen"]) {
  const [header, setHeader] = useState({
    title: params.title ?? "",
    isHidden: params.hideTopBar ?? false,
    hidesMore: params.hideMoreOptions ?? false,
    hidesClose: false,
    hidesBack: true,
    hidesForward: true,
  });
  const change = (fields: Partial<typeof header>) => setHeader((before) => ({ ...before, ...fields }));

  const callbacks: WebAppHost = {
    getTitle: (title) => change({ title }),
    onCallbackHideTopBar: (isHidden) => change({ isHidden }),
    onCallbackHideMoreOptions: (hidesMore) => change({ hidesMore }),
    hideWebCloseButton: (hidesClose) => change({ hidesClose }),
    hideWebBack: (hidesBack) => change({ hidesBack }),
    hideWebForward: (hidesForward) => change({ hidesForward }),
    onNavigationStateChange: ({ canGoBack, canGoForward }) =>
      change({ hidesBack: !canGoBack, hidesForward: !canGoForward || params.hideWebviewForward === true }),
  };
  return { header, callbacks };
}
