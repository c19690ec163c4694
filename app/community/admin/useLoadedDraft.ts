import { useCallback, useState } from "react";
import { keepChanges } from "@/community/admin/keepChanges";
import { useUnsentWork } from "@/components/hooks/useUnsentWork";

/**
 * What a form holds, filled in by each load. What the member has changed stays, also when the screen comes back
 * from behind another one. Only a pull to refresh gives it up.
 */
export function useLoadedDraft<Draft extends object>(start: Draft) {
  const [{ draft }, setHeld] = useState({ draft: start, base: start, isFilled: false });
  const noteWork = useUnsentWork();
  return {
    draft,
    change: useCallback(
      (fields: Partial<Draft>) => {
        noteWork();
        setHeld((held) => ({ ...held, draft: { ...held.draft, ...fields } }));
      },
      [noteWork],
    ),
    // Until a load has brought something, all changes count as made during the first.
    onRefresh: useCallback(
      () => setHeld((held) => (held.isFilled ? { ...held, base: held.draft } : held)),
      [],
    ),
    fillIn: useCallback(
      (read: (draft: Draft) => Draft) =>
        setHeld(({ draft, base }) => {
          const loaded = read(draft);
          return { base: loaded, draft: keepChanges(draft, base, loaded), isFilled: true };
        }),
      [],
    ),
  };
}
