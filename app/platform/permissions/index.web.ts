import { phone } from "@/platform/standIn/phone.web";
import type { PermissionName, PermissionStatus, Permissions } from "./types";

/** Refusing the wider permission refuses these too. */
const PART_OF: Partial<Record<PermissionName, PermissionName>> = {
  photoLibraryAdd: "photoLibrary",
  contactsWrite: "contacts",
  calendarWrite: "calendar",
  locationAlways: "location",
};

const NEEDS_READING: ReadonlySet<PermissionName> = new Set(["contactsWrite", "calendarWrite"]);

function statusOf(name: PermissionName): PermissionStatus {
  const statuses = phone.permissions.get();
  // Writing needs reading: with contacts "denied", contactsWrite is "denied" even if its own
  // status is "granted".
  const reading = NEEDS_READING.has(name) && PART_OF[name] ? statuses[PART_OF[name]] : undefined;
  if (reading && reading !== "granted") return reading;
  // The permission's own status comes first, then the wider one's; with neither stored it is
  // granted.
  return statuses[name] ?? statuses[PART_OF[name] ?? name] ?? "granted";
}

export const permissions: Permissions = {
  check: async (name) => statusOf(name),
  async request(name) {
    if (statusOf(name) === "undetermined") {
      // The wider permission is granted too, or contactsWrite would still be held back by an
      // undetermined contacts.
      phone.permissions.set({
        ...phone.permissions.get(),
        [name]: "granted",
        [PART_OF[name] ?? name]: "granted",
      });
    }
    return statusOf(name);
  },
};
