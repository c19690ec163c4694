import { useEffect, useEffectEvent, useState, useSyncExternalStore } from "react";
import { NavigationService } from "@/navigation/NavigationService";
import { isScreenInFront, isScreenOpen, openScreens } from "@/navigation/openScreens";

/**
 * For a request that is drawn above the navigators: whether the screen on which it was made is in front. Another
 * one may have been opened since, by a notification. `onGone` is called when that screen has closed.
 */
export function useOpener(request: unknown, onGone: () => void): boolean {
  const state = useSyncExternalStore(openScreens.subscribe, openScreens.get);
  const [opened, setOpened] = useState<{ request?: unknown; screen?: string }>({});
  if (opened.request !== request)
    setOpened({ request, screen: request ? NavigationService.currentScreen()?.key : undefined });

  const { screen } = opened;
  const isGone = screen !== undefined && !isScreenOpen(state, screen);
  const close = useEffectEvent(onGone);
  useEffect(() => {
    if (isGone) close();
  }, [isGone]);
  return screen === undefined || isScreenInFront(state, screen);
}
