import { AppSession } from "@/core/AppSession";
import { elapsed } from "@/platform/support/elapsed";
import { setIsLoading } from "@/store/actions/overlays";

const showPercent = (percent: number) =>
  AppSession.getInstance().dispatch(setIsLoading(true, `${percent} %`));

/** Shows a transfer's progress on the loading overlay, at most once in every interval. */
export async function withOverlayProgress<Result>(
  intervalMs: number,
  transfer: (onProgress: (done: number, total: number) => void) => Promise<Result>,
): Promise<Result> {
  let nextAt = 0;
  try {
    const result = await transfer((done, total) => {
      const percent = total > 0 ? Math.floor((done / total) * 100) : 0;
      if (percent === 0 || elapsed() < nextAt) return;
      nextAt = elapsed() + intervalMs;
      showPercent(percent);
    });
    showPercent(100);
    return result;
  } finally {
    // A late report would raise the overlay again, for good.
    nextAt = Number.POSITIVE_INFINITY;
  }
}
