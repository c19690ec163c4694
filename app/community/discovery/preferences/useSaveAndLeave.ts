import { useRef } from "react";
import { useIsMounted } from "@/components/hooks/useIsMounted";
import { askToDiscardChanges } from "@/core/formAlerts";
import { NavigationService } from "@/navigation/NavigationService";

/** The "SAVE" and back buttons of a preference screen. `send` says whether the server took the changes. */
export function useSaveAndLeave(hasChanges: boolean, send: () => Promise<boolean>) {
  const isSaving = useRef(false);
  const isMounted = useIsMounted();

  async function save() {
    if (isSaving.current) return;
    isSaving.current = true;
    // After a good save it stays locked: the screen can still be pressed while it slides away.
    if (!(await send())) isSaving.current = false;
    else if (isMounted()) NavigationService.goBack();
  }

  const leave = () =>
    hasChanges ? askToDiscardChanges({ onSave: save, untranslated: "Cancel" }) : NavigationService.goBack();
  return { save, leave };
}
