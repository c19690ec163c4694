import { useCallback, useEffect, useRef } from "react";

/** For an answer that must open nothing once its view has gone. The function stays the same. */
export function useIsMounted(): () => boolean {
  const isMounted = useRef(true);
  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  }, []);
  return useCallback(() => isMounted.current, []);
}
