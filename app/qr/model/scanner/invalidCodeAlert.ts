import { showMultiOptionAlert } from "@/core/alerts";
import { translate } from "@/core/i18n/translate";

export const INVALID_CODE = "Invalid QR Code.";

/** Says why a code was of no use. The scanner is closed by then, so "OK" has to lead somewhere. */
export function showInvalidCodeAlert(onPress: () => void, sentences = [INVALID_CODE]): void {
  showMultiOptionAlert({
    message: sentences.map((sentence) => translate(sentence)).join(" "),
    optionsList: [{ text: "OK", onPress }],
  });
}
