import { useEffect, useRef, useState } from "react";

const HOLD_MS = 2500;

/** A long hold turns the signal on, and any later press turns it off. */
export function useSosHold() {
  const [isActive, setActive] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const holdComplete = useRef(false);
  useEffect(() => () => clearTimeout(timer.current), []);

  function onPressIn() {
    if (isActive) return;
    timer.current = setTimeout(() => {
      holdComplete.current = true;
      setActive(true);
    }, HOLD_MS);
  }

  function onPressOut() {
    clearTimeout(timer.current);
    setActive(holdComplete.current);
    holdComplete.current = false;
  }

  return { isActive, onPressIn, onPressOut };
}
