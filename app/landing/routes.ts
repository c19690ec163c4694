import { PendingScreen } from "@/navigation/PendingScreen";
import type { ScreenTable } from "@/navigation/routeParams";

declare module "@/navigation/routeParams" {
  interface RouteParams {
    Home: undefined;
    // The tabs of the tab host. Navigating to one switches to it.
    "News Feed": undefined;
    Events: undefined;
    Notifications: undefined;
    Marketplace: RouteParams["MarketPlace"];
    ScanPramb: undefined;
    WEBAPP: RouteParams["WebAppLanding"];
    Menu: undefined;
  }
}

export const feedScreens = {
  Home: () => PendingScreen,
} satisfies ScreenTable;
