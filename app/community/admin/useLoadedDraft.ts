import { useCallback, useState } from "react";
import { keepChanges } from "@/core/keepChanges";

/** What a form holds, filled in by each load. What the member changes while a load runs stays. */
export function useLoadedDraft<Draft extends object>(start: Draft) {
  const [{ draft }, setHeld] = useState({ draft: start, atRequest: start, isFilled: false });
  return {
    draft,
    change: useCallback(
      (fields: Partial<Draft>) => setHeld((held) => ({ ...held, draft: { ...held.draft, ...fields } })),
      [],
    ),
    // Until a load has brought something, all changes count as made during the first.
    onRequest: useCallback(
      () => setHeld((held) => (held.isFilled ? { ...held, atRequest: held.draft } : held)),
      [],
    ),
    fillIn: useCallback(
      (read: (draft: Draft) => Draft) =>
        setHeld(({ draft, atRequest }) => ({
          atRequest,
          draft: keepChanges(draft, atRequest, read(draft)),
          isFilled: true,
        })),
      [],
    ),
  };
}
