import { NavigationRouteContext } from "@react-navigation/native";
import { useContext, useEffect, useEffectEvent, useSyncExternalStore } from "react";
import { useUnsentWork } from "@/components/hooks/useUnsentWork";
import type { LeaveQuestion } from "@/navigation/unsentWork";

/** What arrives opens above the request's screen. It never takes its place, or the request would seem to be about it. */
export const letGo: LeaveQuestion = (leave) => leave();

interface Source<Request> {
  get(): readonly Request[];
  subscribe(listener: () => void): () => void;
}

/**
 * The request that was made on the surrounding screen, while it is open. Nothing that arrives takes the screen's
 * place meanwhile without `ask`, and `onGone` is called when the screen has closed all the same.
 */
export function useOwnRequest<Request extends { screen?: string }>(
  source: Source<Request>,
  onGone: (request: Request) => void,
  ask: LeaveQuestion,
): Request | undefined {
  const screen = useContext(NavigationRouteContext)?.key;
  const noteWork = useUnsentWork(ask);
  const find = () => source.get().find((request) => request.screen === screen);

  const note = useEffectEvent(() => noteWork(find() !== undefined));
  const end = useEffectEvent(() => {
    const request = find();
    if (request) onGone(request);
  });
  useEffect(() => {
    note();
    // Not with the next drawing: the answer may put another screen in this one's place at once.
    return source.subscribe(() => note());
  }, [source]);
  useEffect(() => () => end(), []);

  return useSyncExternalStore(source.subscribe, find);
}
