import { useEffect, useEffectEvent, useRef, useState } from "react";
import { fetchLinkPreview, type LinkPreview } from "./fetchLinkPreview";

const NO_PREVIEW: LinkPreview = { image: "", title: "", siteName: "" };

/**
 * Fetches the link's preview whenever it becomes `wanted`, and gives nothing until the answer. A failure
 * gives an empty preview. A fetch goes on while it is not wanted, as under another screen, and ends for an earlier link
 * or an item that is gone.
 */
export function useLinkPreview(url: string, wanted: boolean, onAnswer: (preview: LinkPreview) => void) {
  const [answer, setAnswer] = useState<{ url: string; preview: LinkPreview }>();

  const underWay = useRef<AbortController>(undefined);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another link is what ends the fetch
  useEffect(
    () => () => {
      underWay.current?.abort();
      underWay.current = undefined;
    },
    [url],
  );

  const report = useEffectEvent(onAnswer);
  useEffect(() => {
    if (!wanted || underWay.current) return;
    const unwanted = new AbortController();
    underWay.current = unwanted;
    void fetchLinkPreview(url, unwanted.signal)
      .catch(() => NO_PREVIEW)
      .then((preview) => {
        if (unwanted.signal.aborted) return;
        underWay.current = undefined;
        setAnswer({ url, preview });
        report(preview);
      });
  }, [url, wanted]);

  return answer?.url === url ? answer.preview : undefined;
}
