import { useLayoutEffect, useRef } from "react";

/** The latest `value`, for stable callbacks. Gone once the view is, so that a late answer sets nothing off. */
export function useLatestWhileMounted<Value>(value: Value) {
  const latest = useRef<Value>(undefined);
  useLayoutEffect(() => {
    latest.current = value;
    return () => {
      latest.current = undefined;
    };
  });
  return latest;
}
