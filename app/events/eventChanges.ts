import { createRecordChanges } from "@/core/recordChanges";
import type { EventBean } from "./EventBean";

/** What the user has done to events in this run. Cards and details read their events through it. */
export const eventChanges = createRecordChanges<EventBean>(({ eventId }) => eventId);
