/*
 * Holds two questions the composer asks before something is lost: an existing medium or unsaved
 * changes. Each one only shows the alert and returns at once; what happens next is left to the
 * callbacks, and Cancel calls neither of them.
 */
import { showMultiOptionAlert } from "@/core/alerts";
import { translate } from "@/core/i18n/translate";
import { viewType } from "@/posts/model/content/PostContentItem";

/**
 * Partial, because some kinds of content have no label here; those are called "Contents" in the
 * question.
 */
const KIND_LABELS: Partial<Record<viewType, string>> = {
  [viewType.IMAGE]: "Image",
  [viewType.VIDEO]: "YouTube Link",
  [viewType.LOCATION]: "Location",
  [viewType.WEB]: "Website",
  [viewType.ATTACHMENT]: "Attachment",
};

/** Asked before a new medium takes the place of one of the `present` kind. */
export function askToReplaceMedium(present: viewType, onProceed: () => void): void {
  // Translated with the placeholder still in it, so each language can put the word where it fits.
  // For a video the English text begins "The YouTube Link that was added previously".
  const question = translate("The %s that was added previously will be removed. Do you want to proceed?");
  showMultiOptionAlert({
    message: question.replace("%s", translate(KIND_LABELS[present] ?? "Contents")),
    optionsList: [
      { text: "Cancel", style: "cancel" },
      { text: translate("Proceed"), onPress: onProceed },
    ],
  });
}

/**
 * Leaving and saving are separate callbacks, so a caller that wants to leave after saving must do
 * so in `onSave`.
 */
export function askToSaveDraft(onSave: () => void, onLeave: () => void): void {
  showMultiOptionAlert({
    message: "You will lose all your changes made.\n\nClick Save to save as draft.",
    optionsList: [
      { text: "Save", onPress: onSave },
      { text: translate("Leave"), onPress: onLeave },
      { text: translate("Cancel"), style: "cancel" },
    ],
  });
}
