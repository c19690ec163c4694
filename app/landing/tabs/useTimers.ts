import { useCallback, useEffect, useState } from "react";

/** A `setTimeout` whose timers end with the component, so that none of them fires for the next member. */
export function useTimers() {
  const [timers] = useState(() => new Set<ReturnType<typeof setTimeout>>());
  useEffect(() => () => timers.forEach(clearTimeout), [timers]);

  return useCallback(
    (ms: number, action: () => void) => {
      const timer = setTimeout(() => {
        timers.delete(timer);
        action();
      }, ms);
      timers.add(timer);
    },
    [timers],
  );
}
