import type { NavigationState, PartialState } from "@react-navigation/native";

type Route = (NavigationState | PartialState<NavigationState>)["routes"][number];

/** Asks the member whether what a screen holds may go, and calls `leave` if so. */
export type LeaveQuestion = (leave: () => void) => void;

interface Work {
  /** The screen that holds it. Within a hosted web app's container, also the screen around that. */
  routeKeys: readonly string[];
  ask: LeaveQuestion;
  /** Its screen brings it back by itself, as long as the session lasts. */
  isKept?: boolean;
  /** For work that can end before what holds it hears of that. */
  isOver?(): boolean;
}

const held = new Set<Work>();

export const keysOf = (routes: readonly Route[]): (string | undefined)[] =>
  routes.flatMap(({ key, state }) => [key, ...keysOf(state?.routes ?? [])]);

function findIn(routes: readonly Route[], endsSession = false): Work | undefined {
  const keys = new Set(keysOf(routes));
  return [...held].findLast(
    ({ routeKeys, isKept, isOver }) =>
      (endsSession || !isKept) && !isOver?.() && routeKeys.some((key) => keys.has(key)),
  );
}

/** What members have typed or chosen and not sent yet. Nothing that is opened may close its screen unasked. */
export const unsentWork = {
  hold: (work: Work) => void held.add(work),
  letGo: (work: Work) => void held.delete(work),
  isIn: (routes: readonly Route[]) => findIn(routes) !== undefined,

  /** Calls `goOn` once the member has let go of all that these routes hold. */
  askToClose(routes: readonly Route[], goOn: () => void, endsSession = false): void {
    const work = findIn(routes, endsSession);
    if (!work) goOn();
    work?.ask(() => {
      held.delete(work);
      unsentWork.askToClose(routes, goOn, endsSession);
    });
  },
};
