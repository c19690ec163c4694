import {
  BaseNavigationContainer,
  NavigationIndependentTree,
  useFocusEffect,
  useRoute,
  useTheme,
} from "@react-navigation/native";
import { type ReactNode, useCallback, useEffect, useEffectEvent, useRef } from "react";
import { ContainerInFront, useScreenInFront } from "@/components/hooks/useScreenInFront";
import { HostRouteKey } from "@/components/hooks/useUnsentWork";
import type { Container } from "@/navigation/containerService";
import { webAppNavigationRef } from "@/navigation/NavigationService";
import { onHardwareBack } from "@/platform/hardwareBack";

/** A container of its own, so that the app screens which a hosted web app opens stay inside its tab. */
export function WebAppContainer({ children }: { children: ReactNode }) {
  const theme = useTheme();
  const isInFront = useScreenInFront();
  const routeKey = useRoute().key;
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

  // The full container would take the back button even while hidden, so this is the bare one.
  const stepBack = useEffectEvent(() => {
    if (!isInFront || !container.current?.canGoBack()) return false;
    container.current.goBack();
    return true;
  });
  useEffect(() => onHardwareBack(() => stepBack()), []);

  return (
    <NavigationIndependentTree>
      <BaseNavigationContainer ref={container} theme={theme}>
        <HostRouteKey value={routeKey}>
          <ContainerInFront value={isInFront}>{children}</ContainerInFront>
        </HostRouteKey>
      </BaseNavigationContainer>
    </NavigationIndependentTree>
  );
}
