import { onTestFinished } from "vitest";
import { type AppEventName, type AppEvents, eventBus } from "@/core/eventBus";

/** A list that collects the event's values until the test ends. */
export function recordEvents<Name extends AppEventName>(name: Name): AppEvents[Name][] {
  const values: AppEvents[Name][] = [];
  onTestFinished(eventBus.on(name, (value) => values.push(value)));
  return values;
}
