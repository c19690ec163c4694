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

export function showAlert(message: string, delay?: number): void {
  showMultiOptionAlert({ message, optionsList: [{ text: translate("OK") }], delay });
}
