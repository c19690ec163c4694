import { elapsed } from "@/platform/support/elapsed";

/** Shows a text on the loading overlay that the whole run is under. */
export type ShowProgress = (text: string) => void;

/** Shows a transfer's progress, at most once in every interval. */
export async function withOverlayProgress<Result>(
  showProgress: ShowProgress,
  intervalMs: number,
  transfer: (onProgress: (done: number, total: number) => void) => Promise<Result>,
): Promise<Result> {
  let nextAt = 0;
  const result = await transfer((done, total) => {
    const percent = total > 0 ? Math.floor((done / total) * 100) : 0;
    if (percent === 0 || elapsed() < nextAt) return;
    nextAt = elapsed() + intervalMs;
    showProgress(`${percent} %`);
  });
  showProgress("100 %");
  return result;
}
