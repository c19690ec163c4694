import axios, { type AxiosResponse } from "axios";
import { AppSession } from "@/core/AppSession";
import { asRecord } from "@/core/json";
import { NetworkUtil } from "@/core/NetworkUtil";
import { WebServiceURL } from "@/core/WebServiceURL";
import { checkValidResponse } from "./checkValidResponse";
import { SESSION_EXPIRED_CODE, type WebServiceResponse } from "./WebServiceResponse";

// The loading overlay cannot be dismissed, so no request may wait for ever.
const TIMEOUT_MS = 60_000;

/** The app's one HTTP client. Each call names its own base, so overlapping calls cannot mix them. */
export const apiClient = axios.create({ timeout: TIMEOUT_MS, withCredentials: true });

/**
 * Posts a finished body. Rejects on a network or HTTP failure, and when the session has ended meanwhile:
 * the answer could sign that member in again, or the next one out.
 */
export async function postJSON<Result = WebServiceResponse>(
  baseURL: string,
  operation: string,
  body: object,
): Promise<AxiosResponse<Result>> {
  const session = AppSession.getInstance();
  const { identity } = session;
  const response = await apiClient.post<Result>(operation, body, { baseURL });
  const isOver = session.identity !== identity || session.sessionId !== (asRecord(body).sessionId ?? "");
  // Without a text, so that no toast tells the member of it.
  if (isOver && baseURL === WebServiceURL.POST_LOGIN_BASE_URL) throw new Error();
  // A proxy's page, or an answer that broke off: the client leaves as text what it can't read.
  const isUnreadable = typeof response.data === "string" && response.data !== "";
  // The one operation that answers with a page.
  if (isUnreadable && operation !== WebServiceURL.MEDIA) throw new Error();
  if (baseURL === WebServiceURL.POST_LOGIN_BASE_URL) tellOfExpiredSession(response.data);
  return response;
}

/** Whoever asked may read the answer without judging it. Those who do judge it have spoken by then. */
function tellOfExpiredSession(answer: unknown): void {
  if (asRecord(answer).responseCode !== SESSION_EXPIRED_CODE) return;
  const session = AppSession.getInstance();
  const { sessionId } = session;
  setTimeout(() => {
    if (session.sessionId === sessionId) checkValidResponse(answer as WebServiceResponse, true);
  }, 0);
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
