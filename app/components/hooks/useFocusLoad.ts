import { useCallback } from "react";
import { useRecord } from "./useRecord";

/** `useRecord` for a memoised `load` that keeps what it brings itself, and gives nothing when it fails. */
export function useFocusLoad(load: () => Promise<unknown>) {
  const { hasFailed, reload: retry } = useRecord(
    useCallback(async () => ((await load()) ? true : undefined), [load]),
  );
  return { hasFailed, retry };
}
