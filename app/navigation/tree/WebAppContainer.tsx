import {
  BaseNavigationContainer,
  NavigationIndependentTree,
  useRoute,
  useTheme,
} from "@react-navigation/native";
import { type ReactNode, useCallback, useEffect, useEffectEvent } from "react";
import { ContainerInFront, useScreenInFront } from "@/components/hooks/useScreenInFront";
import { HostRouteKey } from "@/components/hooks/useUnsentWork";
import type { Container } from "@/navigation/containerService";
import { webAppContainers } from "@/navigation/NavigationService";
import { onHardwareBack } from "@/platform/hardwareBack";

/** A container of its own, so that the app screens which a hosted web app opens stay inside its tab. */
export function WebAppContainer({ children }: { children: ReactNode }) {
  const theme = useTheme();
  const isInFront = useScreenInFront();
  const routeKey = useRoute().key;
  const hold = useCallback(
    (container: Container) => {
      webAppContainers.set(routeKey, container);
      return () => void webAppContainers.delete(routeKey);
    },
    [routeKey],
  );

  // The full container would take the back button even while hidden, so this is the bare one.
  const stepBack = useEffectEvent(() => {
    const container = webAppContainers.get(routeKey);
    if (!isInFront || !container?.canGoBack()) return false;
    container.goBack();
    return true;
  });
  useEffect(() => onHardwareBack(() => stepBack()), []);

  return (
    <NavigationIndependentTree>
      <BaseNavigationContainer ref={hold} theme={theme}>
        <HostRouteKey value={routeKey}>
          <ContainerInFront value={isInFront}>{children}</ContainerInFront>
        </HostRouteKey>
      </BaseNavigationContainer>
    </NavigationIndependentTree>
  );
}
