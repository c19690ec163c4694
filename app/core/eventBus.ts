import { useEffect, useLayoutEffect, useRef } from "react";
import type { TapRecord } from "./notifications/tapRecord";
import type { UserProfileInfo } from "./user/UserProfileInfo";

/**
 * Event name → the value it carries (`undefined` for none). Features add their own rows:
 *
 *     declare module "@/core/eventBus" {
 *       interface AppEvents { RECIPE_SAVED: Recipe }
 *     }
 */
export interface AppEvents {
  HANDLE_FCM_NOTIFICATION: TapRecord;
  ON_APPUPDATE_CHECK: boolean;
  ON_USERPROFILE_CHANGED: undefined;
  ADDRESS_BOOK_SYNC: undefined;
  RELOAD_CHAT_LANDING_ALL_BADGE_COUNT: undefined;
  backgroundCallWSGetUserProfile: UserProfileInfo | undefined;
}

export type AppEventName = keyof AppEvents;
export type AppEventListener<Name extends AppEventName> = (value: AppEvents[Name]) => void;
type EmitArguments<Value> = undefined extends Value ? [value?: Value] : [value: Value];

const listeners = new Map<string, Set<(value: never) => void>>();

/** Emits under a name that is only known at run time, such as the tag of a request. */
function emitByName(name: string, value?: unknown): void {
  const current = listeners.get(name);
  if (!current) return;
  // A listener may add or remove others: those added wait for the next event, those removed are skipped.
  for (const listener of [...current]) {
    if (current.has(listener)) listener(value as never);
  }
}

export const eventBus = {
  emit<Name extends AppEventName>(name: Name, ...[value]: EmitArguments<AppEvents[Name]>): void {
    emitByName(name, value);
  },

  emitByName,

  /** Returns the function that removes the listener. */
  on<Name extends AppEventName>(name: Name, listener: AppEventListener<Name>): () => void {
    const current = listeners.get(name) ?? new Set();
    listeners.set(name, current.add(listener));
    return () => {
      current.delete(listener);
    };
  },
};

/** Listens for as long as the component is mounted. The listener need not be memoised. */
export function useAppEvent<Name extends AppEventName>(name: Name, listener: AppEventListener<Name>): void {
  const latest = useRef(listener);
  useLayoutEffect(() => {
    latest.current = listener;
  });
  useEffect(() => eventBus.on(name, (value) => latest.current(value)), [name]);
}
