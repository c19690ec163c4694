import { useEffect, useEffectEvent, useState, useSyncExternalStore } from "react";
import { NavigationService } from "@/navigation/NavigationService";
import { isScreenInFront, isScreenOpen, openScreens } from "@/navigation/openScreens";
import { type LeaveQuestion, unsentWork } from "@/navigation/unsentWork";
import type { Observable } from "@/platform/support/listeners";

const goOn: LeaveQuestion = (leave) => leave();

/**
 * For a request that is drawn above the navigators: gives it, and whether the screen on which it was made is in front.
 * Another one may have been opened since, by a notification. It never takes that screen's place, or the request would
 * seem to be about what it shows. `onGone` is called when the screen has closed.
 */
export function useOpener<Request>(
  source: Observable<Request>,
  onGone: (request: Request) => void,
  ask = goOn,
) {
  const request = useSyncExternalStore(source.subscribe, source.get);
  const state = useSyncExternalStore(openScreens.subscribe, openScreens.get);
  const [opened, setOpened] = useState<{ request?: Request; screen?: string }>({});
  if (opened.request !== request)
    setOpened({ request, screen: request ? NavigationService.currentScreen()?.key : undefined });

  const { screen } = opened;
  const isGone = screen !== undefined && !isScreenOpen(state, screen);
  const close = useEffectEvent(() => onGone(request));
  useEffect(() => {
    if (isGone) close();
  }, [isGone]);
  useEffect(() => {
    if (screen === undefined) return;
    const work = { routeKeys: [screen], ask, isOver: () => source.get() !== request };
    unsentWork.hold(work);
    return () => unsentWork.letGo(work);
  }, [screen, request, ask, source]);
  return { request, isInFront: screen === undefined || isScreenInFront(state, screen) };
}
