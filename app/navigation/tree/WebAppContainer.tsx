import {
  NavigationContainer,
  NavigationIndependentTree,
  useFocusEffect,
  useTheme,
} from "@react-navigation/native";
import { type ReactNode, useCallback, useRef } from "react";
import { ContainerInFront, useScreenInFront } from "@/components/useScreenInFront";
import type { Container } from "@/navigation/containerService";
import { webAppNavigationRef } from "@/navigation/NavigationService";

/** A container of its own, so that the app screens which a hosted web app opens stay inside its tab. */
export function WebAppContainer({ children }: { children: ReactNode }) {
  const theme = useTheme();
  const isInFront = useScreenInFront();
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
        <ContainerInFront value={isInFront}>{children}</ContainerInFront>
      </NavigationContainer>
    </NavigationIndependentTree>
  );
}
