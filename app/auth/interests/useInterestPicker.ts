import { useCallback, useRef, useState } from "react";
import { useLiveState } from "@/components/hooks/useLiveState";
import { useOnFocus } from "@/components/hooks/useOnFocus";
import { useUnsentWork } from "@/components/hooks/useUnsentWork";
import { askToDiscardChanges } from "@/core/formAlerts";
import { NavigationService } from "@/navigation/NavigationService";
import { type InterestEntry, loadInterests, saveInterests } from "./api";

const DONE_DELAY_MS = 200;

interface InterestPickerEvents {
  /** After a save, also one that had nothing to send. */
  doneSave(): void;
  /** After every tap, with the whole list. */
  onChange?(entries: InterestEntry[]): void;
}

/** The state behind `InterestPicker`, and the two operations that its screen's buttons call. */
export function useInterestPicker({ doneSave, onChange }: InterestPickerEvents) {
  const [entries, changeEntries, latestEntries] = useLiveState<InterestEntry[] | undefined>(undefined);
  const [changed, setChanged] = useState(false);
  const noteWork = useUnsentWork();
  const isTouched = useRef(false);
  useOnFocus(
    useCallback(() => {
      // What the member has chosen stays, whenever the answer comes.
      void loadInterests().then((loaded) => loaded && !isTouched.current && changeEntries(() => loaded));
    }, [changeEntries]),
  );

  function toggle({ categoryId }: InterestEntry) {
    changeEntries((now) =>
      now?.map((entry) =>
        entry.categoryId === categoryId ? { ...entry, selected: !entry.selected } : entry,
      ),
    );
    isTouched.current = true;
    noteWork();
    setChanged(true);
    onChange?.(latestEntries() ?? []);
  }

  async function onActionSave() {
    const latest = latestEntries();
    if (!latest) return;
    const chosen = latest.filter(({ selected }) => selected);
    if (chosen.length === 0) doneSave();
    else if (await saveInterests(chosen)) setTimeout(doneSave, DONE_DELAY_MS);
  }

  function onActionBack() {
    if (changed) askToDiscardChanges({ onSave: onActionSave });
    else NavigationService.goBack();
  }

  return { entries: entries ?? [], toggle, onActionSave, onActionBack };
}
