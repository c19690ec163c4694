import type { CalendarEvent } from "@/platform/calendar/types";
import type { PhoneContact } from "@/platform/contacts/types";
import type { GoogleSignInResult } from "@/platform/googleSignIn/types";
import type { LocalNotification } from "@/platform/localNotifications/types";
import type { Coordinate } from "@/platform/location/types";
import type { PermissionName, PermissionStatus } from "@/platform/permissions/types";
import type { PushMessage } from "@/platform/push/types";
import type { ShareContent } from "@/platform/share/types";
import { createListeners } from "@/platform/support/listeners";
import { DEMO_PHONE_BOOK } from "./demoPhoneBook.web";
import { storedValue } from "./storedValue.web";

export interface ShownNotification extends LocalNotification {
  id: string;
  tap(): void;
}

const listOf = <T>(): T[] => [];

/** What happens to the phone from outside. The browser forms listen. */
export const phoneEvents = {
  link: createListeners<string>(),
  push: createListeners<PushMessage>(),
  scan: createListeners<string>(),
};

/** The make-believe phone behind the browser forms. Journeys reach it as `window.zarnelPhone`. */
export const phone = {
  /** A permission that is not listed is granted; an undetermined one is granted when asked for. */
  permissions: storedValue<Partial<Record<PermissionName, PermissionStatus>>>("permissions", {}),
  services: storedValue("services", { google: true, huawei: false }),
  /** "browser" asks the browser; null is a phone that cannot find itself. */
  position: storedValue<Coordinate | "browser" | null>("position", "browser"),
  contacts: storedValue<PhoneContact[]>("contacts", DEMO_PHONE_BOOK),
  calendarEvents: storedValue<(CalendarEvent & { id: string; calendarId: string })[]>("calendarEvents", []),
  /** The schemes that some app on the phone opens. */
  installedSchemes: storedValue("installedSchemes", ["http", "https", "tel", "sms", "mailto", "geo", "maps"]),
  /** When set, Google sign-in ends this way without showing the account chooser. */
  googleAnswer: storedValue<GoogleSignInResult | null>("googleAnswer", null),
  badge: storedValue("badge", 0),

  openLink: phoneEvents.link.emit,
  receivePush: phoneEvents.push.emit,
  /** Holds a QR code with this text in front of the camera. */
  scan: phoneEvents.scan.emit,

  clipboard: "",
  windowColor: "",
  haptics: 0,
  notifications: listOf<ShownNotification>(),
  scheduledNotifications: listOf<LocalNotification & { id: string; seconds: number }>(),
  openedUrls: listOf<string>(),
  openedFiles: listOf<string>(),
  savedToGallery: listOf<string>(),
  shares: listOf<ShareContent>(),
};

declare global {
  interface Window {
    zarnelPhone: typeof phone;
  }
}

if (typeof window !== "undefined") window.zarnelPhone = phone;
