import { NavigationContext, NavigationRouteContext } from "@react-navigation/native";
import { type ContextType, type ReactNode, useContext } from "react";
import { ContainerInFront } from "@/components/hooks/useScreenInFront";
import { HostRouteKey } from "@/components/hooks/useUnsentWork";

/** All that a view must know of the screen that it belongs to. */
interface Owner {
  navigation?: ContextType<typeof NavigationContext>;
  route?: ContextType<typeof NavigationRouteContext>;
  isContainerInFront: boolean;
  hostRouteKey?: string;
}

/** Always in front. What belongs to it never hides, whichever screen has drawn it. */
export const THE_APP: Owner = { isContainerInFront: true };

/** The screen around the calling view, or the app outside of any. */
export const useOwner = (): Owner => ({
  navigation: useContext(NavigationContext),
  route: useContext(NavigationRouteContext),
  isContainerInFront: useContext(ContainerInFront),
  hostRouteKey: useContext(HostRouteKey),
});

/** Makes the children views of `owner`, wherever they are drawn. */
export function OwnedBy({ owner, children }: { owner: Owner; children: ReactNode }) {
  return (
    <NavigationContext.Provider value={owner.navigation}>
      <NavigationRouteContext.Provider value={owner.route}>
        <HostRouteKey value={owner.hostRouteKey}>
          <ContainerInFront value={owner.isContainerInFront}>{children}</ContainerInFront>
        </HostRouteKey>
      </NavigationRouteContext.Provider>
    </NavigationContext.Provider>
  );
}
