import { useCallback, useRef, useState } from "react";

/**
 * `useState` with a third value that reads the state at once. Of two taps that a busy phone hands over together,
 * the second starts from what the first has changed, though nothing of it is drawn yet.
 */
export function useLiveState<State>(initial: State | (() => State)) {
  const [state, setState] = useState(initial);
  const latest = useRef(state);
  const change = useCallback((next: (now: State) => State) => {
    latest.current = next(latest.current);
    setState(latest.current);
  }, []);
  const read = useCallback(() => latest.current, []);
  return [state, change, read] as const;
}
