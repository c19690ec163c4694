import { logFailure } from "@/core/debugLog";
import { withLoadingOverlay } from "@/core/loadingOverlay";
import { checkValidResponse } from "./checkValidResponse";
import type { Answer, OperationName, RequestBody } from "./operations";
import { type EnvelopeOptions, request } from "./request";
import { SESSION_EXPIRED_CODE } from "./WebServiceResponse";

export interface CheckedRequestOptions extends EnvelopeOptions {
  /** No alert for a failure code. Only an expired session is alerted all the same. */
  silent?: boolean;
  /** Give the answer whatever its code. Only an expired session is alerted, and gives nothing. */
  anyCode?: boolean;
  judge?: typeof checkValidResponse;
  /** Called on a network or HTTP failure, which otherwise shows nothing. */
  onError?: (error: unknown) => void;
}

async function judge<Name extends OperationName>(
  operation: Name,
  pending: Promise<Answer<Name> | undefined>,
  { silent, anyCode, judge: check = checkValidResponse, onError }: CheckedRequestOptions,
): Promise<Answer<Name> | undefined> {
  try {
    const answer = await pending;
    const isTaken = check(answer, silent || anyCode) || anyCode;
    return isTaken && answer?.responseCode !== SESSION_EXPIRED_CODE ? answer : undefined;
  } catch (error) {
    logFailure(operation, error);
    onError?.(error);
    return undefined;
  }
}

/** `request`, judged: gives the answer only when it is a success, and never rejects. */
export function checkedRequest<Name extends OperationName>(
  operation: Name,
  body: RequestBody<Name>,
  options: CheckedRequestOptions = {},
): Promise<Answer<Name> | undefined> {
  return judge(operation, request(operation, body, options), options);
}

/** `checkedRequest` under the loading overlay, which is gone again before any alert shows. */
export function requestUnderOverlay<Name extends OperationName>(
  operation: Name,
  body: RequestBody<Name>,
  options: CheckedRequestOptions = {},
): Promise<Answer<Name> | undefined> {
  return judge(
    operation,
    withLoadingOverlay(() => request(operation, body, options)),
    options,
  );
}
