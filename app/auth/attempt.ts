import { logFailure } from "@/core/debugLog";
import { withLoadingOverlay } from "@/core/loadingOverlay";

/** Runs a step under the loading overlay. A step that fails gives nothing, and tells only `onError`. */
export function attempt<Result>(
  step: () => Promise<Result>,
  onError?: (error: unknown) => void,
): Promise<Result | undefined> {
  return withLoadingOverlay(step).catch((error: unknown) => {
    logFailure("account step", error);
    onError?.(error);
    return undefined;
  });
}
