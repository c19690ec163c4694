import { showAlert, showMultiOptionAlert } from "./alerts";
import { translate } from "./i18n/translate";

interface DiscardQuestion {
  onSave(): void;
  /** Closes the form's own screen (`useOwnScreen`): by the answer, another one may be in front. */
  onLeave(): void;
  /** The button that this screen shows in English in every language. */
  untranslated?: "Save" | "Cancel";
}

/** Asked by the back button of a form with unsaved changes. */
export function askToDiscardChanges({ onSave, onLeave, untranslated }: DiscardQuestion): void {
  const label = (text: string) => (text === untranslated ? text : translate(text));
  showMultiOptionAlert({
    message: "Are you sure you want to discard the changes?",
    optionsList: [
      { text: label("Save"), onPress: onSave },
      { text: label("Leave"), onPress: onLeave },
      { text: label("Cancel"), style: "cancel" },
    ],
  });
}

/** Asked before what arrives closes a form with unsaved changes. */
export function askToDropChanges(leave: () => void): void {
  showMultiOptionAlert({
    message: "Are you sure you want to discard the changes?",
    optionsList: [
      { text: translate("Leave"), onPress: leave },
      { text: translate("Cancel"), style: "cancel" },
    ],
  });
}

/**
 * Takes label → whether that entry is filled, in the form's order. Lists the others in one alert, and
 * says whether the form is complete.
 */
export function checkRequiredEntries(entries: Record<string, boolean>): boolean {
  const missing = Object.keys(entries).filter((label) => !entries[label]);
  if (missing.length > 0)
    showAlert(["Please enter:", ...missing].map((text) => translate(text)).join("\n - "));
  return missing.length === 0;
}
