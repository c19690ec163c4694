import { NavigationContainer, NavigationIndependentTree, useFocusEffect, useTheme } from "@react-navigation/native";
import { useCallback, useRef } from "react";
import type { Container } from "@/navigation/containerService";
import { webAppNavigationRef } from "@/navigation/NavigationService";
import type { RouteParams } from "@/navigation/routeParams";
import { LoggedInStackScreens } from "./LoggedInStackScreens";

/** A container of its own, so that the app screens which a hosted web app opens stay inside its tab. */
export function WebAppLanding({ route }: { route: { params?: RouteParams["WebAppLanding"] } }) {
  const theme = useTheme();
  const container = useRef<Container>(null);

  // While another screen covers this one, going back must move that screen, not a hidden one in here.
  useFocusEffect(
    useCallback(() => {
      const own = container.current;
      webAppNavigationRef.current = own;
      return () => {
        if (webAppNavigationRef.current === own) webAppNavigationRef.current = null;
      };
    }, []),
  );

  return (
    <NavigationIndependentTree>
      <NavigationContainer ref={container} theme={theme} documentTitle={{ enabled: false }}>
        <LoggedInStackScreens {...route.params} />
      </NavigationContainer>
    </NavigationIndependentTree>
  );
}
