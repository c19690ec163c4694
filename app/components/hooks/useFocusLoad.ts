import { useCallback, useRef, useState } from "react";
import { useOnFocus } from "./useOnFocus";

/** Runs a memoised `load` on every focus, and remembers whether the latest run gave nothing. */
export function useFocusLoad(load: () => Promise<unknown>) {
  const [hasFailed, setFailed] = useState(false);
  const latestRun = useRef(0);
  const retry = useCallback(async () => {
    const run = ++latestRun.current;
    setFailed(false);
    const outcome = await load();
    if (run === latestRun.current) setFailed(!outcome);
  }, [load]);
  useOnFocus(retry);
  return { hasFailed, retry };
}
