import { useRef, useState } from "react";

/**
 * A like mark or a switch that follows the finger at once, and is the record's again when the latest
 * request has ended, however it ended.
 */
export function usePendingChoice(recorded: boolean, send: (choice: boolean) => unknown) {
  const [pending, setPending] = useState<{ choice: boolean }>();
  // Of two taps that a busy phone hands over together, the second must undo the first.
  const latest = useRef<{ choice: boolean }>(undefined);

  async function choose(choice: boolean) {
    const tap = { choice };
    latest.current = tap;
    setPending(tap);
    try {
      await send(choice);
    } finally {
      if (latest.current === tap) {
        latest.current = undefined;
        setPending(undefined);
      }
    }
  }

  const shown = pending?.choice ?? recorded;
  return [shown, choose, () => choose(!(latest.current?.choice ?? shown))] as const;
}
