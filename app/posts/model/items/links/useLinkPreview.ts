import { useEffect, useEffectEvent, useState } from "react";
import { fetchLinkPreview, type LinkPreview } from "./fetchLinkPreview";

const NO_PREVIEW: LinkPreview = { image: "", title: "", siteName: "" };

/**
 * Fetches the link's preview whenever it becomes `wanted`, and gives nothing until the answer. A failure
 * gives an empty preview. A fetch for an earlier link, or for an item that is gone, ends.
 */
export function useLinkPreview(url: string, wanted: boolean, onAnswer: (preview: LinkPreview) => void) {
  const [answer, setAnswer] = useState<{ url: string; preview: LinkPreview }>();

  const report = useEffectEvent(onAnswer);
  useEffect(() => {
    if (!wanted) return;
    const unwanted = new AbortController();
    void fetchLinkPreview(url, unwanted.signal)
      .catch(() => NO_PREVIEW)
      .then((preview) => {
        if (unwanted.signal.aborted) return;
        setAnswer({ url, preview });
        report(preview);
      });
    return () => unwanted.abort();
  }, [url, wanted]);

  return answer?.url === url ? answer.preview : undefined;
}
