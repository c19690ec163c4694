export type PermissionName =
  | "camera"
  | "microphone"
  /** Reading pictures and videos. */
  | "photoLibrary"
  /** Saving pictures and videos. */
  | "photoLibraryAdd"
  | "contacts"
  | "contactsWrite"
  | "calendar"
  | "calendarWrite"
  | "location"
  /** On iOS also offers "always"; granted as soon as "location" is. */
  | "locationAlways"
  | "notifications";

/** "blocked" is a refusal that only the phone's settings can take back. */
export type PermissionStatus = "granted" | "denied" | "blocked" | "undetermined";

/** The explanation that Android shows before asking again. */
export interface Rationale {
  title: string;
  message: string;
  buttonPositive: string;
  buttonNegative?: string;
  buttonNeutral?: string;
}

/** Neither call rejects: a failure counts as "denied". */
export interface Permissions {
  check(name: PermissionName): Promise<PermissionStatus>;
  request(name: PermissionName, rationale?: Rationale): Promise<PermissionStatus>;
}
