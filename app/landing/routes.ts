import type { ScreenTable } from "@/navigation/routeParams";
import { PendingScreen } from "@/navigation/PendingScreen";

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

export const tabHostScreens = {
  Landing: () => (require("./Landing") as typeof import("./Landing")).Landing,
} satisfies ScreenTable;

export const feedScreens = {
  Home: () => PendingScreen,
} satisfies ScreenTable;
