/*
 * Sends the reset request for one address and turns the server's answer into an alert. The
 * declaration below adds the operation's body and answer to the shared Operations interface, which
 * has no effect at run time.
 */
import { attempt } from "@/auth/attempt";
import { showAlert, showMultiOptionAlert } from "@/core/alerts";
import { getEmailWithPrefix } from "@/core/user/currentUser";
import { WebServiceURL } from "@/core/WebServiceURL";
import { checkValidResponse } from "@/core/webService/checkValidResponse";
import { request } from "@/core/webService/request";
import { getResponseMessage, type WebServiceResponse } from "@/core/webService/WebServiceResponse";
import { NavigationService } from "@/navigation/NavigationService";

declare module "@/core/webService/operations" {
  interface Operations {
    "/forgotPassword": { body: { userId: string }; answer: WebServiceResponse };
  }
}

/** Has the server mail a link for setting a new password, and shows what it answers. */
export async function requestPasswordReset(email: string): Promise<void> {
  const answer = await attempt(() =>
    request(WebServiceURL.FORGOT_PASSWORD, { userId: getEmailWithPrefix(email) }),
  );
  // Without an answer there is no server message to show, so no alert is opened here.
  if (!answer) return;
  const message = getResponseMessage(answer);
  // An accepted request goes back only once OK is pressed, so the message can be read first. A
  // refused one stays on the form.
  if (checkValidResponse(answer, true))
    showMultiOptionAlert({ message, optionsList: [{ text: "OK", onPress: NavigationService.goBack }] });
  else showAlert(message);
}
