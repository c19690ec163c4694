import type { PushPayload } from "@/core/notifications/tapRecord";
import type { ScreenTable } from "@/navigation/routeParams";
import { onlyOne, type SameRecords } from "@/navigation/sameRecord";

declare module "@/navigation/routeParams" {
  interface RouteParams {
    Home: undefined;
    // The tabs of the tab host. Navigating to one switches to it.
    "News Feed": undefined;
    Events: undefined;
    Notifications: { pushData?: PushPayload; category?: string } | undefined;
    Marketplace: RouteParams["MarketPlace"];
    ScanPramb: undefined;
    WEBAPP: RouteParams["WebAppLanding"];
    Menu: undefined;
  }
}

/** What one record is for each route. */
export const tabRecords = {
  Notifications: onlyOne,
  Marketplace: onlyOne,
  WEBAPP: onlyOne,
} satisfies Partial<SameRecords>;

/** A signal that carries nothing but an empty record. */
type Signal = Record<string, never> | undefined;

declare module "@/core/eventBus" {
  interface AppEvents {
    "RELOAD HOME PAGE": Signal;
    "RELOAD SCAN PRAMB PAGE": Signal;
    CLEAR_UNREAD_NOTIFICATION: Signal;
    /** Whether the custom feed is now on. */
    HOME_FEED_CONFIG: boolean;
  }
}

export const feedScreens = {
  Home: () => (require("./feed/HomeScreen") as typeof import("./feed/HomeScreen")).HomeScreen,
} satisfies ScreenTable;
