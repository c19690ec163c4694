import type { NavigationAction, NavigationState } from "@react-navigation/native";
import { keysOf } from "./unsentWork";

/** One navigator on the way to another, and which of its routes leads there. */
export interface Step {
  navigator: NavigationState;
  index: number;
}

export interface Resolution {
  /** The navigator that registers the name. */
  navigator: NavigationState;
  /** The routes to bring into focus first, outermost first. */
  steps: Step[];
}

export const isStack = (navigator: NavigationState) => navigator.type === "stack";

function nestedNavigator({ navigator, index }: Step): NavigationState | undefined {
  const state = navigator.routes[index]?.state;
  // A stale state belongs to a navigator that has not mounted yet.
  return state?.stale === false ? state : undefined;
}

/** The navigators from that of the focused screen out to the root. */
export function focusedNavigators(root: NavigationState): NavigationState[] {
  const inner = nestedNavigator({ navigator: root, index: root.index });
  return inner ? [...focusedNavigators(inner), root] : [root];
}

/** The innermost stack that can let go of the screen with this key, or of the one around it. */
export function findStackOf(navigator: NavigationState, routeKey: string | undefined): Step | undefined {
  const index = navigator.routes.findIndex((route) => keysOf([route]).includes(routeKey));
  const inner = nestedNavigator({ navigator, index });
  const found = inner && findStackOf(inner, routeKey);
  return found ?? (isStack(navigator) && index > 0 ? { navigator, index } : undefined);
}

/** The action, taken on the screen at this place instead of the one in front. */
export const aimedAt = ({ navigator, index }: Step, action: NavigationAction): NavigationAction => ({
  ...action,
  source: navigator.routes[index]?.key,
  target: navigator.key,
});

function searchBelow(navigator: NavigationState, name: string): Resolution | undefined {
  if (navigator.routeNames.includes(name)) return { navigator, steps: [] };
  for (let index = navigator.routes.length - 1; index >= 0; index--) {
    const inner = nestedNavigator({ navigator, index });
    const found = inner && searchBelow(inner, name);
    if (found) return { navigator: found.navigator, steps: [{ navigator, index }, ...found.steps] };
  }
  return undefined;
}

/** Finds who takes a bare route name: the nearest navigator around the focused screen, else one below them. */
export function resolveRoute(root: NavigationState, name: string): Resolution | undefined {
  const around = focusedNavigators(root);
  const nearest = around.find((navigator) => navigator.routeNames.includes(name));
  if (nearest) return { navigator: nearest, steps: [] };
  return around.map((navigator) => searchBelow(navigator, name)).find(Boolean);
}

/**
 * Opening a screen that only an inner stack has closes those that lie over that stack. The last of them
 * move along as far as the inner stack knows them, so that going back still leads to them. Its first screen
 * is always gone back to.
 */
export function screensToBring({ navigator, steps: [first] }: Resolution, name: string) {
  const isFirst = navigator.routes[0]?.name === name;
  if (!first || !isStack(first.navigator) || !isStack(navigator) || isFirst) return [];
  const closed = first.navigator.routes.slice(first.index + 1);
  const areKnown = closed.map((route) => navigator.routeNames.includes(route.name));
  return closed.slice(areKnown.lastIndexOf(false) + 1);
}
