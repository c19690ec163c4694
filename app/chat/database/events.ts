import { Constant } from "@/core/Constant";
import { eventBus } from "@/core/eventBus";

declare module "@/core/eventBus" {
  interface AppEvents {
    /** True when the server's answer was applied, false when it was refused or could not be stored. */
    ON_DONE_SYNC_CONTACT: boolean;
  }
}

export function announceBadgeChange(): void {
  eventBus.emit(Constant.GENERAL_EVENT_EMIT.RELOAD_CHAT_LANDING_ALL_BADGE_COUNT);
}

export function announceContactSyncDone(succeeded: boolean): void {
  eventBus.emit(Constant.GENERAL_EVENT_EMIT.ON_DONE_SYNC_CONTACT, succeeded);
}
