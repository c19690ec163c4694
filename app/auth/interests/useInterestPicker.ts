import { useState } from "react";
import { useOwnScreen } from "@/components/hooks/useOwnScreen";
import { useRecord } from "@/components/hooks/useRecord";
import { useUnsentWork } from "@/components/hooks/useUnsentWork";
import { askToDiscardChanges } from "@/core/formAlerts";
import { useLiveState } from "@/platform/support/useLiveState";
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
  const state = useRecord(loadInterests, { empty: [] });
  // What the member has chosen stays, whenever an answer comes.
  const [chosen, changeChosen, latestChosen] = useLiveState<InterestEntry[] | undefined>(undefined);
  const [changed, setChanged] = useState(false);
  const noteWork = useUnsentWork();
  const ownScreen = useOwnScreen();

  function toggle({ categoryId }: InterestEntry) {
    changeChosen((now) =>
      (now ?? state.record)?.map((entry) =>
        entry.categoryId === categoryId ? { ...entry, selected: !entry.selected } : entry,
      ),
    );
    noteWork();
    setChanged(true);
    onChange?.(latestChosen() ?? []);
  }

  async function onActionSave() {
    const latest = latestChosen() ?? state.record;
    if (!latest) return;
    const selected = latest.filter((entry) => entry.selected);
    if (selected.length === 0) doneSave();
    else if (await saveInterests(selected)) setTimeout(doneSave, DONE_DELAY_MS);
  }

  function onActionBack() {
    const onLeave = () => ownScreen.close();
    if (changed) askToDiscardChanges({ onSave: onActionSave, onLeave });
    else onLeave();
  }

  return { state: { ...state, record: chosen ?? state.record }, toggle, onActionSave, onActionBack };
}
