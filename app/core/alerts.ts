import { type AlertButton, callReduxAlertShowing } from "@/store/actions/alerts";
import { AppSession } from "./AppSession";
import { translate } from "./i18n/translate";

interface MultiOptionAlert {
  /** Translated when shown, as is the title. The buttons' texts are the caller's to translate. */
  message: string;
  optionsList: AlertButton[];
  title?: string;
  delay?: number;
}

/** Any button closes the alert. One alert shows at a time: a second one raised meanwhile is dropped. */
export function showMultiOptionAlert({ optionsList, ...alert }: MultiOptionAlert): void {
  AppSession.getInstance().dispatch(callReduxAlertShowing(true, { ...alert, buttonList: optionsList }));
}

/**
 * Says how a task has ended, and goes on once that has been read. While another alert is up it goes on at once:
 * a form left open would have the member send it again.
 */
export function showOutcome(message: string, goOn: () => unknown): void {
  const alert = { message, buttonList: [{ text: translate("OK"), onPress: goOn }], onDropped: goOn };
  AppSession.getInstance().dispatch(callReduxAlertShowing(true, alert));
}

export function showAlert(message: string, delay?: number): void {
  showMultiOptionAlert({ message, optionsList: [{ text: translate("OK") }], delay });
}
