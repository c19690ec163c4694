export type Frequency = "daily" | "weekly" | "monthly" | "yearly";

export interface CalendarEvent {
  title: string;
  /** ISO 8601. */
  startDate: string;
  endDate: string;
  allDay?: boolean;
  location?: string;
  notes?: string;
  url?: string;
  /** One reminder for each entry, this many minutes before the start. */
  alarmMinutes?: number[];
  recurrence?: { frequency: Frequency; interval?: number; occurrence?: number; endDate?: string } | null;
}

/** The phone's calendar store. No call asks for the permission; each rejects without it. */
export interface Calendar {
  /** The id of the calendar with this title, which is made if need be. */
  ensureCalendar(title: string, color: string): Promise<string>;
  /** Gives the new event's id. */
  addEvent(calendarId: string, event: CalendarEvent): Promise<string>;
  findEvent(id: string): Promise<(CalendarEvent & { calendarId: string }) | null>;
  /** Changes what is given, and leaves the rest. With a new start alone, the event keeps its length. */
  updateEvent(id: string, changes: Partial<CalendarEvent>): Promise<void>;
  removeEvent(id: string): Promise<void>;
}
