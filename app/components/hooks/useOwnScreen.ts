import { NavigationContext, NavigationRouteContext, StackActions } from "@react-navigation/native";
import { useContext, useMemo } from "react";
import { NavigationService } from "@/navigation/NavigationService";
import type { RouteArguments, RouteName } from "@/navigation/routeParams";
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
    /** The stack that the screen can be taken from. */
    function ownStack() {
      const state = navigation?.getState();
      const place = state?.type === "stack" ? state.routes.findIndex(({ key }) => key === routeKey) : 0;
      return { stack: place > 0 ? state : undefined, isGone: place < 0 };
    }
    return {
      /** Closes the screen, and with `count` also those right below it. */
      close(count = 1) {
        const { stack, isGone } = ownStack();
        if (!isMounted() || isGone) return;
        if (stack) navigation?.dispatch({ ...StackActions.pop(count), target: stack.key });
        else if (count > 1) NavigationService.pop(count);
        else NavigationService.goBack();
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
