import { Constant } from "@/core/Constant";
import { withLoadingOverlay } from "@/core/loadingOverlay";
import { settings } from "@/core/settings";
import { getStoredText } from "@/core/storage";
import { WebServiceURL } from "@/core/WebServiceURL";
import { apiClient } from "@/core/webService/apiClient";
import { checkValidResponse } from "@/core/webService/checkValidResponse";
import { request } from "@/core/webService/request";

declare module "@/core/webService/operations" {
  interface Operations {
    generateSSOToken: { body: { ip: string; deviceToken: string }; answer: { ssoToken?: string | null } };
  }
}

async function publicIpAddress(): Promise<string> {
  const { data } = await apiClient.get<string>(settings.publicIpUrl, {
    responseType: "text",
    withCredentials: false,
  });
  return data.trim();
}

/** Gives nothing when the server refuses or the phone is offline. Rejects when a call fails. */
export async function generateSsoToken(): Promise<string | undefined> {
  const answer = await withLoadingOverlay(async () =>
    request(WebServiceURL.GENERATE_SSO_TOKEN, {
      ip: await publicIpAddress(),
      deviceToken: await getStoredText(Constant.FCM_TOKEN),
    }),
  );
  return answer && checkValidResponse(answer) ? (answer.ssoToken ?? "") : undefined;
}
