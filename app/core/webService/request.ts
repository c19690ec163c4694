import { markAsked, nextMoment } from "@/core/recordChanges";
import { WebServiceURL } from "@/core/WebServiceURL";
import { callPostLoginPostWebservice, callPreLoginPostWebservice } from "./apiClient";
import { addDefaultHTTPParameter } from "./envelope";
import type { Answer, OperationName, RequestBody } from "./operations";

const PRE_LOGIN_OPERATIONS: readonly string[] = [
  WebServiceURL.LOGIN,
  WebServiceURL.THIRD_PARTY_SIGN_IN,
  WebServiceURL.REGISTER,
  WebServiceURL.FORGOT_PASSWORD,
  WebServiceURL.MEDIA,
  WebServiceURL.GET_HTML,
  WebServiceURL.GET_VALIDATE_VERSION_NUMBER,
];

export interface EnvelopeOptions {
  lang?: string;
  /** Used in place of the session's, and becomes the session's. */
  sessionId?: string;
}

/**
 * Posts an operation to its base with the envelope, and gives the answer unjudged, marked with the moment of its
 * request (`core/recordChanges`). Gives nothing for an empty answer or a post-login call made offline. Rejects on a
 * network or HTTP failure.
 */
export async function request<Name extends OperationName>(
  operation: Name,
  body: RequestBody<Name>,
  { lang, sessionId }: EnvelopeOptions = {},
): Promise<Answer<Name> | undefined> {
  const askedAt = nextMoment();
  const [baseURL, post] = PRE_LOGIN_OPERATIONS.includes(operation)
    ? [WebServiceURL.PRE_LOGIN_BASE_URL, callPreLoginPostWebservice]
    : [WebServiceURL.POST_LOGIN_BASE_URL, callPostLoginPostWebservice];
  const response = await post<Answer<Name>>(
    operation,
    await addDefaultHTTPParameter<object>(baseURL, body, lang, sessionId),
  );
  return markAsked(askedAt, response?.data || undefined);
}
