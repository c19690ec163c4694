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
}

/** What the member has agreed to lose, for the one closing that they were asked about. */
export type Agreed = readonly Work[];

const held = new Set<Work>();

export const keysOf = (routes: readonly Route[]): (string | undefined)[] =>
  routes.flatMap(({ key, state }) => [key, ...keysOf(state?.routes ?? [])]);

function findIn(routes: readonly Route[], agreed: Agreed = [], endsSession = false): Work | undefined {
  const keys = new Set(keysOf(routes));
  return [...held].findLast(
    (work) =>
      (endsSession || !work.isKept) && !agreed.includes(work) && work.routeKeys.some((key) => keys.has(key)),
  );
}

/** What members have typed or chosen and not sent yet. Nothing that is opened may close its screen unasked. */
export const unsentWork = {
  hold: (work: Work) => void held.add(work),
  letGo: (work: Work) => void held.delete(work),
  isIn: (routes: readonly Route[], agreed?: Agreed) => findIn(routes, agreed) !== undefined,

  /**
   * Calls `goOn` once the member has agreed to lose all that these routes hold. It stays held until its screen has
   * really gone: the closing can still fail, and the member write on.
   */
  askToClose(
    routes: readonly Route[],
    goOn: (agreed: Agreed) => void,
    { endsSession = false, agreed = [] }: { endsSession?: boolean; agreed?: Agreed } = {},
  ): void {
    const work = findIn(routes, agreed, endsSession);
    if (!work) goOn(agreed);
    work?.ask(() => unsentWork.askToClose(routes, goOn, { endsSession, agreed: [...agreed, work] }));
  },
};
