import { NavigationContext, NavigationRouteContext, StackActions } from "@react-navigation/native";
import { useContext, useMemo } from "react";
import { NavigationService } from "@/navigation/NavigationService";
import type { RouteArguments, RouteName } from "@/navigation/routeParams";
import { unsentWork } from "@/navigation/unsentWork";
import { useIsMounted } from "./useIsMounted";

/**
 * For what a screen does once an answer has come: by then another screen may lie over it, which `NavigationService`
 * would close instead. Does nothing once the screen has gone.
 */
export function useOwnScreen() {
  const navigation = useContext(NavigationContext);
  const routeKey = useContext(NavigationRouteContext)?.key;
  const isMounted = useIsMounted();

  return useMemo(() => {
    /** The stack that the screen can be taken from, and its place there. */
    function ownStack() {
      const state = navigation?.getState();
      const place = state?.type === "stack" ? state.routes.findIndex(({ key }) => key === routeKey) : 0;
      return { stack: place > 0 ? state : undefined, place, isGone: place < 0 };
    }

    /** Closes the screen, and with `count` also those right below it. */
    function close(count = 1) {
      const { stack, isGone } = ownStack();
      if (!isMounted() || isGone) return;
      if (stack) navigation?.dispatch({ ...StackActions.pop(count), target: stack.key });
      // The screen stays, and what lies above it is not the caller's to close.
      else if (navigation?.isFocused() === false) return;
      else if (count > 1) NavigationService.pop(count);
      else NavigationService.goBack();
    }

    return {
      close,

      /** `close` for a way back, which takes along none of the screens below that holds unsent work. */
      closePast(count: number) {
        const { stack, place } = ownStack();
        const below = stack?.routes.slice(0, place).reverse() ?? [];
        const held = below.findIndex((route) => unsentWork.isIn([route]));
        close(held < 0 ? count : Math.min(count, held + 1));
      },

      replace<Name extends RouteName>(name: Name, ...[params]: RouteArguments<Name>) {
        const { stack, isGone } = ownStack();
        if (!isMounted() || isGone) return;
        if (stack) navigation?.dispatch({ ...StackActions.replace(name, params), target: stack.key });
        else NavigationService.replace(name, ...([params] as RouteArguments<Name>));
      },
    };
  }, [navigation, routeKey, isMounted]);
}
