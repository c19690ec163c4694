import axios, { type AxiosResponse } from "axios";
import { AppSession } from "@/core/AppSession";
import { asRecord } from "@/core/json";
import { NetworkUtil } from "@/core/NetworkUtil";
import { WebServiceURL } from "@/core/WebServiceURL";
import { SESSION_EXPIRED_CODE, type WebServiceResponse } from "./WebServiceResponse";

// The loading overlay cannot be dismissed, so no request may wait for ever.
const TIMEOUT_MS = 60_000;

/** The app's one HTTP client. Each call names its own base, so overlapping calls cannot mix them. */
export const apiClient = axios.create({ timeout: TIMEOUT_MS, withCredentials: true });

/** Whether somebody has signed in anew since this body was built. */
function isOfEarlierSession(body: object): boolean {
  const { sessionId } = AppSession.getInstance();
  return sessionId !== "" && asRecord(body).sessionId !== sessionId;
}

/** Posts a finished body. Rejects on a network or HTTP failure. */
export async function postJSON<Result = WebServiceResponse>(
  baseURL: string,
  operation: string,
  body: object,
): Promise<AxiosResponse<Result>> {
  const response = await apiClient.post<Result>(operation, body, { baseURL });
  const hasExpired = asRecord(response.data).responseCode === SESSION_EXPIRED_CODE;
  // Judged like any other, this late answer would end the new session.
  if (hasExpired && baseURL === WebServiceURL.POST_LOGIN_BASE_URL && isOfEarlierSession(body))
    throw new Error("The session was replaced before the answer came");
  return response;
}

export function callPreLoginPostWebservice<Result = WebServiceResponse>(
  operation: string,
  body: object,
): Promise<AxiosResponse<Result>> {
  return postJSON(WebServiceURL.PRE_LOGIN_BASE_URL, operation, body);
}

/** Offline, it sends nothing and gives nothing: the offline banner already says why. */
export async function callPostLoginPostWebservice<Result = WebServiceResponse>(
  operation: string,
  body: object,
): Promise<AxiosResponse<Result> | undefined> {
  if (!(await NetworkUtil.isNetworkAvailable())) return undefined;
  return postJSON(WebServiceURL.POST_LOGIN_BASE_URL, operation, body);
}
