import { NavigationRouteContext } from "@react-navigation/native";
import { createContext, useCallback, useContext, useEffect, useRef } from "react";
import { askToDropChanges } from "@/core/formAlerts";
import { type LeaveQuestion, unsentWork } from "@/navigation/unsentWork";
import { useLatestWhileMounted } from "./useLatestWhileMounted";

/** The screen around an independent navigation container. Closing it closes all that is open inside. */
export const HostRouteKey = createContext<string | undefined>(undefined);

/**
 * Every form joins in with this. Once the function that it gives was called, a tapped notification or link opens
 * above the screen, or asks first where that can't be. Call it with false when nothing is left to send. A screen that
 * keeps what was typed for its member's return is asked about only when the session ends.
 */
export function useUnsentWork(
  ask: LeaveQuestion = askToDropChanges,
  { isKept = false } = {},
): (hasWork?: boolean) => void {
  const routeKey = useContext(NavigationRouteContext)?.key;
  const hostKey = useContext(HostRouteKey);
  const latestAsk = useLatestWhileMounted(ask);
  const end = useRef<() => void>(undefined);

  const note = useCallback(
    (hasWork = true) => {
      if (hasWork === Boolean(end.current)) return;
      end.current?.();
      end.current = undefined;
      if (!hasWork) return;
      const work = {
        routeKeys: [routeKey, hostKey].filter((key) => key !== undefined),
        ask: (leave: () => void) => latestAsk.current?.(leave),
        isKept,
      };
      unsentWork.hold(work);
      end.current = () => unsentWork.letGo(work);
    },
    [routeKey, hostKey, latestAsk, isKept],
  );
  useEffect(() => () => note(false), [note]);
  return note;
}
