import type { NavigationProp, RouteProp } from "@react-navigation/native";
import type { ComponentType } from "react";

/**
 * Route name → its parameters (`undefined` for none). Each feature merges its rows in from its own
 * `routes.ts`. The names are part of the chat protocol: the server can ask for the current one.
 */
export interface RouteParams {
  Login: undefined;
  Landing: undefined;
}

export type RouteName = keyof RouteParams;

/** `RouteParams` in the closed form that the navigators' generics ask for. */
export type ParamList = { [Name in RouteName]: RouteParams[Name] };

/** What follows the name in a call: the parameters, optional where the route can do without. */
export type RouteArguments<Name extends RouteName> = undefined extends RouteParams[Name]
  ? [params?: RouteParams[Name]]
  : [params: RouteParams[Name]];

/** A route on a stack. Checking `name` narrows `params`. */
export type OpenRoute = {
  [Name in RouteName]: { key: string; name: Name; params: RouteParams[Name] };
}[RouteName];

export interface ScreenProps<Name extends RouteName> {
  route: RouteProp<ParamList, Name>;
  navigation: NavigationProp<ParamList, Name>;
}

/**
 * A feature's screens by route name. Each is a loader, so that its code runs on first use only:
 *
 *     Recipes: () => (require("./RecipesScreen") as typeof import("./RecipesScreen")).RecipesScreen,
 *
 * A screen may import only types from its `routes.ts`; anything else would be a cycle.
 */
export type ScreenTable = { [Name in RouteName]?: () => ComponentType<ScreenProps<Name>> };
