// The phone's calendar store, with what Expo's module and the system refuse of an event.
import { answers, ask, isIos } from "./host";
import { SharedObject } from "./sharedObjects";

interface Rule {
  frequency: string;
  endDate?: string;
  occurrence?: number;
}

interface Details {
  title?: string;
  notes?: string;
  startDate?: string;
  endDate?: string;
  recurrenceRule?: Rule | null;
  alarms?: { relativeOffset: number }[];
}

interface Row extends Omit<Details, "endDate"> {
  id: string;
  calendarId: string;
  endDate?: string;
  /** In milliseconds, in place of the end: Android keeps an endless series so. */
  length?: number;
}

const rows = new Map<string, Row>();
/**
 * A missing date gives NaN, and comparing with NaN is false: save's check on the order lets such a
 * row pass, and listEvents leaves out one without a start.
 */
const time = (date?: string) => Date.parse(date ?? "");
const isEndless = (rule?: Rule | null) => Boolean(rule && !rule.endDate && !rule.occurrence);

/**
 * Dates must look as toISOString writes them, with milliseconds and Z. A missing one passes.
 */
function checkedDates({ startDate, endDate }: Details) {
  for (const date of [startDate, endDate])
    if (date && !/^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d\.\d{3}Z$/.test(date))
      throw new Error(`Not a date: ${date}`);
}

/** Only what is given changes, and the store judges the row that comes of it. */
function save(row: Row, details: Details) {
  checkedDates(details);
  // Offsets are in minutes and the system keeps seconds in 64 bits: -15 becomes 900 seconds, which
  // fit, while 2 ** 58 minutes go beyond 2 ** 63.
  for (const { relativeOffset } of details.alarms ?? [])
    if (isIos && Math.abs(60 * relativeOffset) >= 2 ** 63)
      ask("report", "fatal", "An alarm's seconds overflow");
  const saved = { ...row, ...details };
  if (!isIos && isEndless(details.recurrenceRule)) {
    if (!details.startDate || !details.endDate)
      throw new Error("Start and end date must be provided when updating recurrence rule without end");
    // An hour from 10:00 to 11:00 is kept as 3600000, and the end is cleared, or the next check
    // would refuse the row.
    saved.length = time(details.endDate) - time(details.startDate);
    saved.endDate = undefined;
  }
  // The length stays in the row, so a later update that gives an end without an endless rule is
  // refused here.
  if (saved.endDate && saved.length !== undefined)
    throw new Error("Cannot have both DTEND and DURATION in an event");
  if (time(saved.endDate) < time(saved.startDate))
    throw new Error("The start date must be before the end date.");
  // Reached only when nothing above threw, so a refused change leaves the old row in place.
  rows.set(row.id, saved);
}

class ExpoCalendarEvent extends SharedObject {
  constructor(
    readonly id: string,
    /** One that the store lists knows its own end. */
    private readonly isListed = false,
  ) {
    super();
  }
  /**
   * Read anew each time, so every handle to an event sees its updates. After delete() there is no
   * row and the getters throw.
   */
  private get row() {
    return rows.get(this.id) as Row;
  }
  get calendarId() {
    return this.row.calendarId;
  }
  get title() {
    return this.row.title;
  }
  get notes() {
    return this.row.notes;
  }
  get recurrenceRule() {
    return this.row.recurrenceRule ?? null;
  }
  get startDate() {
    return this.row.startDate;
  }
  get endDate() {
    const { startDate, endDate = startDate, length = 0 } = this.row;
    // A listed endless series that starts at 10:00 with length 3600000 has no end of its own, so
    // 11:00 is worked out. Unlisted, it gives its start, 10:00, as its end.
    return this.isListed ? new Date(time(endDate) + length).toISOString() : endDate;
  }
  getOccurrenceSync() {
    return new ExpoCalendarEvent(this.id, this.isListed);
  }
  async update(details: Details) {
    save(this.row, details);
  }
  async delete() {
    rows.delete(this.id);
  }
}

class ExpoCalendar extends SharedObject {
  constructor(readonly id: string) {
    super();
  }
  async createEvent(details: Details) {
    const id = `event ${rows.size + 1}`;
    save({ id, calendarId: this.id }, details);
    return new ExpoCalendarEvent(id);
  }
  async listEvents(from: string, to: string) {
    // A series counts by its first start alone, and both bounds belong to the range.
    return [...rows.values()]
      .filter(({ startDate }) => time(startDate) >= time(from) && time(startDate) <= time(to))
      .map(({ id }) => new ExpoCalendarEvent(id, true));
  }
}

export const CalendarNext = {
  ExpoCalendar,
  ExpoCalendarEvent,
  getCalendars: answers([]),
  createCalendar: async () => ({ id: "calendar" }),
  getCalendarById: async (id: string) => new ExpoCalendar(id),
  getDefaultCalendarSync: () => ({ source: { id: "source" } }),
  async getEventById(id: string) {
    // iOS looks for another id than the one that its events give.
    if (isIos || !rows.has(id)) throw new Error(`No such event: ${id}`);
    return new ExpoCalendarEvent(id);
  },
};
