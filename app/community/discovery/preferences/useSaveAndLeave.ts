import { useEffect, useRef } from "react";
import { useLatestWhileMounted } from "@/components/hooks/useLatestWhileMounted";
import { useOwnScreen } from "@/components/hooks/useOwnScreen";
import { useUnsentWork } from "@/components/hooks/useUnsentWork";
import { askToDiscardChanges } from "@/core/formAlerts";

/**
 * The "SAVE" and back buttons of a preference screen. There are no `changes` until the member has made some, and
 * each further one makes them new. `send` says whether the server took them.
 */
export function useSaveAndLeave<Changes extends object>(
  changes: Changes | undefined,
  send: (changes: Changes | undefined) => Promise<boolean>,
) {
  const isSaving = useRef(false);
  const latest = useLatestWhileMounted(changes);
  const ownScreen = useOwnScreen();
  const noteWork = useUnsentWork();
  const hasChanges = changes !== undefined;
  useEffect(() => noteWork(hasChanges), [noteWork, hasChanges]);

  async function save() {
    if (isSaving.current) return;
    isSaving.current = true;
    let sent = changes;
    let isTaken = await send(sent);
    // Nothing covers the screen meanwhile, so that more can have been changed.
    while (isTaken && latest.current && latest.current !== sent) {
      sent = latest.current;
      isTaken = await send(sent);
    }
    // After a good save it stays locked: the screen can still be pressed while it slides away.
    if (isTaken) ownScreen.close();
    else isSaving.current = false;
  }

  function leave() {
    const onLeave = () => ownScreen.close();
    if (hasChanges) askToDiscardChanges({ onSave: save, onLeave, untranslated: "Cancel" });
    else onLeave();
  }
  return { save, leave };
}
