import { NavigationService } from "@/navigation/NavigationService";
import { type CheckedRequestOptions, checkedRequest } from "./checkedRequest";
import { checkValidResponse } from "./checkValidResponse";
import type { Answer, OperationName, RequestBody } from "./operations";

/**
 * `checkValidResponse` for what the screen now in view has asked for. Over another screen, a refusal would seem to be
 * about what is done there, so it is told only while this one is in front. The return asks again, and tells then.
 */
export function judgeForScreen(): typeof checkValidResponse {
  const isStillHere = NavigationService.whileHere();
  return (answer, silent) => checkValidResponse(answer, silent || !isStillHere());
}

/** `checkedRequest` for what a screen loads by itself, judged by `judgeForScreen`. */
export function requestForScreen<Name extends OperationName>(
  operation: Name,
  body: RequestBody<Name>,
  options?: CheckedRequestOptions,
): Promise<Answer<Name> | undefined> {
  return checkedRequest(operation, body, { ...options, judge: judgeForScreen() });
}
