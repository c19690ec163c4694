/** What every answer carries. An operation's own results stand beside these fields. */
export interface WebServiceResponse {
  responseCode?: number | string;
  responseMessage?: string | string[] | null;
  responseMsg?: string | string[] | null;
  errorCode?: number | string;
}

export const SESSION_EXPIRED_CODE = 4;

// Compared by value and kind: the text "1" is a failure. The operations that answer 9 or 100 to 103 give them their meaning.
const SUCCESS_CODES: readonly unknown[] = [1, "00000", 9, 100, 101, 102, 103];

/** Judges an answer without alerting or logging out. */
export function checkResponseCodeIsSuccess(answer: WebServiceResponse | null | undefined): boolean {
  return SUCCESS_CODES.includes(answer?.responseCode);
}

export function getResponseMessage(answer: WebServiceResponse | null | undefined): string {
  const first = (message: WebServiceResponse["responseMsg"]) =>
    Array.isArray(message) ? message[0] : message;
  return first(answer?.responseMessage) || first(answer?.responseMsg) || "";
}
