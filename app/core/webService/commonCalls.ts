import type { AxiosResponse } from "axios";
import { inBackground } from "@/core/debugLog";
import { isLoggedIn } from "@/core/storage";
import { WebServiceURL } from "@/core/WebServiceURL";
import { device } from "@/platform/device";
import { postJSON } from "./apiClient";
import { addDefaultHTTPParameter } from "./envelope";
import type { Answer, OperationName, RequestBody } from "./operations";
import { type EnvelopeOptions, request } from "./request";

/** A post-login call without the network test: offline, it rejects instead of giving nothing. */
export async function callPostLoginWS<Name extends OperationName>(
  operation: Name,
  body?: RequestBody<Name>,
  { lang, sessionId }: EnvelopeOptions = {},
): Promise<AxiosResponse<Answer<Name>>> {
  const baseURL = WebServiceURL.POST_LOGIN_BASE_URL;
  return postJSON(
    baseURL,
    operation,
    await addDefaultHTTPParameter<object>(baseURL, body ?? {}, lang, sessionId),
  );
}

export function callZRGetValidateVersionNumber() {
  return request(WebServiceURL.GET_VALIDATE_VERSION_NUMBER, {});
}

export function callZRGetUserProfile(lang?: string, sessionId?: string) {
  return callPostLoginWS(WebServiceURL.GET_USER_PROFILE, {}, { lang, sessionId });
}

export function callZRGetSetting() {
  return callPostLoginWS(WebServiceURL.GET_SETTING);
}

/** Counts a view of a post that opened straight into its link. */
export function callAPIUpdateCmntPostViewHistory(postId: string | number): void {
  inBackground("post view", () => request(WebServiceURL.UPDATE_CMNT_POST_VIEW_HISTORY, { postId }));
}

/** How the server tells the push services apart. */
export function pushServiceName(isHuawei: boolean): string {
  if (device.os === "ios") return "Ios";
  return isHuawei ? "HMS-Android" : "Android";
}

/** Does nothing before sign-in: the sign-in request carries the stored token itself. */
export function callAPIUpdateDeviceToken(token: string, isHuawei = false): void {
  inBackground("push token update", async () => {
    if (await isLoggedIn())
      await request(WebServiceURL.UPDATE_DEVICE_TOKEN, { token, os: pushServiceName(isHuawei) });
  });
}
