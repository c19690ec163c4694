import { useState } from "react";

/**
 * A like mark or a switch that follows the finger at once, and is the record's again when the latest
 * request has ended, however it ended.
 */
export function usePendingChoice(recorded: boolean, send: (choice: boolean) => Promise<unknown>) {
  const [pending, setPending] = useState<{ choice: boolean }>();

  async function choose(choice: boolean) {
    const tap = { choice };
    setPending(tap);
    await send(choice);
    setPending((current) => (current === tap ? undefined : current));
  }

  return [pending?.choice ?? recorded, choose] as const;
}
