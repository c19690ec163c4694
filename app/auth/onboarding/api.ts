/*
 * Makes the one server call behind both onboarding steps and declares its body and answer among
 * the shared operations. An answer that doesn't pass the check becomes undefined, so callers need
 * only test the result.
 */
import { attempt } from "@/auth/attempt";
import type { ThemeOption } from "@/auth/personalise/themeOptions";
import { showToast } from "@/core/toast";
import { getEmailWithPrefix } from "@/core/user/currentUser";
import { WebServiceURL } from "@/core/WebServiceURL";
import { checkValidResponse } from "@/core/webService/checkValidResponse";
import { callPostLoginWS } from "@/core/webService/commonCalls";
import type { WebServiceResponse } from "@/core/webService/WebServiceResponse";

declare module "@/core/webService/operations" {
  interface Operations {
    onboardViaEmail: {
      body: { cmntId: ThemeOption["cmntId"]; verify: boolean; email: string };
      answer: WebServiceResponse;
    };
  }
}

/** Asks for the activation link or, with `verify`, whether it was followed. Gives only a passing answer. */
export async function onboardViaEmail({ cmntId }: ThemeOption, email: string, verify: boolean) {
  // The email goes through `getEmailWithPrefix` here, so callers pass it as typed.
  const body = { cmntId, verify, email: getEmailWithPrefix(email) };
  const response = await attempt(() => callPostLoginWS(WebServiceURL.ONBOARDING_VIA_EMAIL, body), showToast);
  // `response` can be missing after a failed attempt, hence the `?.`.
  return checkValidResponse(response?.data) ? response?.data : undefined;
}
