import {
  CommonActions,
  type NavigationAction,
  type NavigationContainerRef,
  type NavigationState,
  StackActions,
  TabActions,
} from "@react-navigation/native";
import {
  aimedAt,
  findStackOf,
  focusedNavigators,
  isStack,
  resolveRoute,
  type Step,
  screensToBring,
} from "./resolveRoute";
import type { OpenRoute, ParamList, RouteArguments, RouteName, RouteParams } from "./routeParams";
import { isSameRecord } from "./sameRecord";
import { type Agreed, unsentWork } from "./unsentWork";

export type Container = NavigationContainerRef<ParamList>;

/**
 * Returns to an open screen. It belongs to one record, and makes way for a new screen when another is asked for. What
 * holds unsent work is not closed for that: the new screen then opens above it.
 */
function wayBack(stack: NavigationState, shown: NavigationState["routes"][number], params?: object) {
  const { name } = shown;
  const place = stack.routes.indexOf(shown);
  const isSame = isSameRecord(name, shown.params, params);
  if (unsentWork.isIn(stack.routes.slice(isSame ? place + 1 : place))) return StackActions.push(name, params);
  if (isSame) return CommonActions.navigate(name, params, { merge: true, pop: true });
  const routes = [...stack.routes.slice(0, place), { name, params }];
  return CommonActions.reset({ ...stack, index: place, routes });
}

/** The operations on one navigation container. All do nothing while it is not mounted. */
export function createContainerService(ref: { readonly current: Container | null }) {
  const container = () => (ref.current?.isReady() ? ref.current : undefined);

  function send(navigator: NavigationState, action: NavigationAction) {
    container()?.dispatch({ ...action, target: navigator.key });
  }

  function focus({ navigator, index }: Step) {
    const route = navigator.routes[index];
    if (!route || index === navigator.index) return;
    send(
      navigator,
      isStack(navigator) ? StackActions.pop(navigator.index - index) : TabActions.jumpTo(route.name),
    );
  }

  function open(name: string, params: object | undefined, alwaysPush: boolean, agreed?: Agreed) {
    const root = container()?.getRootState();
    const found = root && resolveRoute(root, name);
    if (!found) return;
    const closed = found.steps.flatMap(({ navigator, index }) =>
      isStack(navigator) ? navigator.routes.slice(index + 1) : [],
    );
    if (unsentWork.isIn(closed, agreed))
      return unsentWork.askToClose(closed, (all) => open(name, params, alwaysPush, all), { agreed });
    found.steps.forEach(focus);
    const { navigator } = found;
    if (!isStack(navigator)) return send(navigator, CommonActions.navigate(name, params, { merge: true }));
    const brought = screensToBring(found, name);
    for (const left of brought) send(navigator, StackActions.push(left.name, left.params));
    // An open copy would lie below those brought along.
    const pushes = alwaysPush || brought.length > 0;
    const shown = pushes ? undefined : navigator.routes.findLast((route) => route.name === name);
    send(navigator, shown ? wayBack(navigator, shown, params) : StackActions.push(name, params));
  }

  function nearestStack() {
    const root = container()?.getRootState();
    return root && focusedNavigators(root).find(isStack);
  }

  /** The innermost route that is showing. */
  const currentScreen = () => container()?.getCurrentRoute() as OpenRoute | undefined;

  return {
    currentScreen,

    /** Returns to the open route, with `params` merged in, if it is about the same record; else opens a new one. */
    navigate<Name extends RouteName>(name: Name, ...[params]: RouteArguments<Name>) {
      open(name, params, false);
    },

    push<Name extends RouteName>(name: Name, ...[params]: RouteArguments<Name>) {
      open(name, params, true);
    },

    /** Opens `name` in the place of the screen in view, or above it while that holds unsent work. */
    replace<Name extends RouteName>(name: Name, ...[params]: RouteArguments<Name>) {
      const stack = nearestStack();
      if (!stack?.routeNames.includes(name)) return;
      const isHeld = unsentWork.isIn(stack.routes.slice(stack.index));
      send(stack, StackActions[isHeld ? "push" : "replace"](name, params));
    },

    /** Closes the screen with this key, or the one around that tab, wherever it lies by then. */
    close(routeKey: string | undefined) {
      const root = container()?.getRootState();
      const place = root && findStackOf(root, routeKey);
      if (place) container()?.dispatch(aimedAt(place, StackActions.pop()));
    },

    pop(count = 1) {
      if (container()?.canGoBack()) container()?.dispatch(StackActions.pop(count));
    },

    goBack() {
      if (container()?.canGoBack()) container()?.goBack();
    },

    /** Makes `name` the only route, unless it is already the screen in view. */
    resetRootTo(name: RouteName) {
      if (currentScreen()?.name !== name) container()?.resetRoot({ index: 0, routes: [{ name }] });
    },

    /** Merges `params` into those of the focused route. */
    setParams<Name extends RouteName>(params?: Partial<RouteParams[Name]>) {
      if (params) container()?.dispatch(CommonActions.setParams(params));
    },
  };
}
