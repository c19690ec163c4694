import { AppSession } from "@/core/AppSession";
import { showAlert } from "@/core/alerts";
import { sessionExpired } from "@/store/actions/login";
import {
  checkResponseCodeIsSuccess,
  getResponseMessage,
  SESSION_EXPIRED_CODE,
  type WebServiceResponse,
} from "./WebServiceResponse";

/**
 * True for a success. Otherwise alerts the server's message, unless silent. An expired session is
 * alerted either way, and leads back to the sign-in screen.
 */
export function checkValidResponse(answer: WebServiceResponse | null | undefined, silent = false): boolean {
  if (!answer) return false;
  if (checkResponseCodeIsSuccess(answer)) return true;

  const message = getResponseMessage(answer);
  if (answer.responseCode === SESSION_EXPIRED_CODE) {
    const session = AppSession.getInstance();
    if (!session.isSigningOut) session.dispatch(sessionExpired(message, silent));
  } else if (!silent) showAlert(message);
  return false;
}
