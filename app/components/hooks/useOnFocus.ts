import { useEffect } from "react";
import { useScreenInFront } from "./useScreenInFront";

/**
 * Runs `action` whenever the surrounding screen comes to the front, and when `action` changes while it
 * is there. Unlike `useFocusEffect` it also works outside any screen, where it counts as in front, and
 * inside a hosted page's container, which can be hidden itself.
 */
export function useOnFocus(action: () => void) {
  const isInFront = useScreenInFront();
  useEffect(() => {
    if (isInFront) action();
  }, [isInFront, action]);
}
