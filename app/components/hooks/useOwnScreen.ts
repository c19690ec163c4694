import {
  type NavigationAction,
  NavigationContainerRefContext,
  NavigationContext,
  NavigationRouteContext,
  StackActions,
} from "@react-navigation/native";
import { useContext, useMemo } from "react";
import { NavigationService } from "@/navigation/NavigationService";
import { aimedAt, findStackOf } from "@/navigation/resolveRoute";
import type { RouteArguments, RouteName } from "@/navigation/routeParams";
import { unsentWork } from "@/navigation/unsentWork";
import { useIsMounted } from "./useIsMounted";

/**
 * For what a screen does once an answer has come: by then another screen may lie over it, which `NavigationService`
 * would close instead. A tab goes with the screen around it. Does nothing once the screen has gone.
 */
export function useOwnScreen() {
  const container = useContext(NavigationContainerRefContext);
  const navigation = useContext(NavigationContext);
  const routeKey = useContext(NavigationRouteContext)?.key;
  const isMounted = useIsMounted();

  return useMemo(() => {
    function ownPlace() {
      const root = container?.getRootState();
      return root && findStackOf(root, routeKey);
    }

    function send(action: NavigationAction, orElse: () => void) {
      if (!isMounted()) return;
      const place = ownPlace();
      if (place) container?.dispatch(aimedAt(place, action));
      // A screen that stays may be covered, and what lies above it is not the caller's to close.
      else if (navigation?.isFocused() !== false) orElse();
    }

    /** Closes the screen, and with `count` also those right below it. */
    const close = (count = 1) =>
      send(StackActions.pop(count), () =>
        count > 1 ? NavigationService.pop(count) : NavigationService.goBack(),
      );

    return {
      close,

      /** `close` for a way back, which takes along none of the screens below that holds unsent work. */
      closePast(count: number) {
        const { navigator, index } = ownPlace() ?? {};
        const below = navigator?.routes.slice(0, index).reverse() ?? [];
        const held = below.findIndex((route) => unsentWork.isIn([route]));
        close(held < 0 ? count : Math.min(count, held + 1));
      },

      replace<Name extends RouteName>(name: Name, ...[params]: RouteArguments<Name>) {
        send(StackActions.replace(name, params), () =>
          NavigationService.replace(name, ...([params] as RouteArguments<Name>)),
        );
      },
    };
  }, [container, navigation, routeKey, isMounted]);
}
