import { showActionSheet } from "@/core/actionSheet";
import { inBackground } from "@/core/debugLog";
import { delay } from "@/core/delay";
import { translate } from "@/core/i18n/translate";

const SHEET_DELAY_MS = 200;

/** Lets the member choose where a page has left the choice open. The keys are the untranslated labels. */
export async function offerChoice(actions: Record<string, () => unknown>): Promise<void> {
  await delay(SHEET_DELAY_MS);
  showActionSheet({
    title: translate("Please select an action"),
    options: Object.entries(actions).map(([label, action]) => ({
      text: translate(label),
      onPress: () => inBackground(label, action),
    })),
  });
}
