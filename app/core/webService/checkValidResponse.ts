import { showAlert, showMultiOptionAlert } from "@/core/alerts";
import { inBackground } from "@/core/debugLog";
import { navigateToLoginAsRootView, resetCache } from "@/core/logout";
import {
  checkResponseCodeIsSuccess,
  getResponseMessage,
  SESSION_EXPIRED_CODE,
  type WebServiceResponse,
} from "./WebServiceResponse";

/**
 * True for a success. Otherwise alerts the server's message, unless silent. An expired session is
 * cleared either way, but only the alert leads back to the login screen.
 */
export function checkValidResponse(answer: WebServiceResponse | null | undefined, silent = false): boolean {
  if (!answer) return false;
  if (checkResponseCodeIsSuccess(answer)) return true;

  const message = getResponseMessage(answer);
  if (answer.responseCode === SESSION_EXPIRED_CODE) {
    inBackground("resetCache", resetCache);
    if (!silent)
      showMultiOptionAlert({ message, optionsList: [{ text: "OK", onPress: navigateToLoginAsRootView }] });
  } else if (!silent) {
    showAlert(message);
  }
  return false;
}
