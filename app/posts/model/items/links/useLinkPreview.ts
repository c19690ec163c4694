import { useEffect, useEffectEvent, useRef, useState } from "react";
import { fetchLinkPreview, type LinkPreview } from "./fetchLinkPreview";

const NO_PREVIEW: LinkPreview = { image: "", title: "", siteName: "" };

/**
 * Fetches the link's preview whenever it becomes `wanted`, and gives nothing until the answer. A failure
 * gives an empty preview. An answer for an earlier link, or for an item that is gone, is dropped.
 */
export function useLinkPreview(url: string, wanted: boolean, onAnswer: (preview: LinkPreview) => void) {
  const [answer, setAnswer] = useState<{ url: string; preview: LinkPreview }>();

  const shownUrl = useRef<string>(undefined);
  useEffect(() => {
    shownUrl.current = url;
    return () => {
      shownUrl.current = undefined;
    };
  }, [url]);

  const report = useEffectEvent(onAnswer);
  useEffect(() => {
    if (!wanted) return;
    void fetchLinkPreview(url)
      .catch(() => NO_PREVIEW)
      .then((preview) => {
        if (shownUrl.current !== url) return;
        setAnswer({ url, preview });
        report(preview);
      });
  }, [url, wanted]);

  return answer?.url === url ? answer.preview : undefined;
}
