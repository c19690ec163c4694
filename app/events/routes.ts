import type { CommunityInfoBean } from "@/community/home/CommunityInfoBean";
import { PendingScreen } from "@/navigation/PendingScreen";
import type { ScreenTable } from "@/navigation/routeParams";

declare module "@/navigation/routeParams" {
  interface RouteParams {
    Event: { cmnt: CommunityInfoBean };
    CreateEvent: { cmntId?: number; event?: object; cmnt?: CommunityInfoBean } | undefined;
    EditEvent: { cmntId?: number; eventId: number | string };
    EventDetails: { eventId: number | string; cmnt?: number };
    EventList: { title?: string } | undefined;
  }
}

export const eventScreens = {
  Event: () => PendingScreen,
  CreateEvent: () => PendingScreen,
  EditEvent: () => PendingScreen,
  EventDetails: () => PendingScreen,
  EventList: () => PendingScreen,
} satisfies ScreenTable;

/** What the tab host shows of this feature. */
export const eventTabs = {
  Events: () => PendingScreen,
} satisfies ScreenTable;
