import { permissions } from "@/platform/permissions";
import { random } from "@/platform/random";
import { phone } from "@/platform/standIn/phone.web";
import type { Calendar } from "./types";

async function storedEvents() {
  if ((await permissions.check("calendar")) !== "granted") throw new Error("No access to the calendar");
  return phone.calendarEvents.get();
}

async function takeOut(id: string) {
  const events = await storedEvents();
  const event = events.find((stored) => stored.id === id);
  if (!event) throw new Error(`No such event: ${id}`);
  return { event, others: events.filter((stored) => stored !== event) };
}

export const calendar: Calendar = {
  async ensureCalendar(title) {
    // Called only for its permission check; the title itself then serves as the calendar's id.
    await storedEvents();
    return title;
  },
  async addEvent(calendarId, event) {
    const id = random.uuid();
    phone.calendarEvents.set([...(await storedEvents()), { ...event, id, calendarId }]);
    return id;
  },
  findEvent: async (id) => (await storedEvents()).find((event) => event.id === id) ?? null,
  async updateEvent(id, changed) {
    const { event, others } = await takeOut(id);
    const length = Date.parse(event.endDate) - Date.parse(event.startDate);
    // An event from 10:00 to 11:00 that is given a start of 14:00 alone ends at 15:00. `changed`
    // is spread last, so an end given there wins over this one.
    const moved = changed.startDate && {
      endDate: new Date(Date.parse(changed.startDate) + length).toISOString(),
    };
    phone.calendarEvents.set([...others, { ...event, ...moved, ...changed }]);
  },
  removeEvent: async (id) => phone.calendarEvents.set((await takeOut(id)).others),
};
