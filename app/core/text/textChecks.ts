const QUOTED = String.raw`"[\w\s-]+"`;
const DOTTED = String.raw`[\w-]+(?:\.[\w-]+)*`;
const DOMAIN = String.raw`(?:[\w-]+\.)*\w[\w-]{0,66}\.[a-z]{2,6}(?:\.[a-z]{2})?`;
const OCTET = String.raw`(?:25[0-5]|2[0-4]\d|1\d\d|\d{1,2})`;
const EMAIL_AT_DOMAIN = new RegExp(`^(?:${QUOTED}|${DOTTED}|${QUOTED}${DOTTED})@${DOMAIN}$`, "i");
const EMAIL_AT_ADDRESS = new RegExp(String.raw`@\[?(?:${OCTET}\.){3}${OCTET}\]?$`);

const ENDS_WITH_DATE_TIME =
  /\d{4}-(?:0[1-9]|1[0-2])-(?:0[1-9]|[12]\d|3[01])T(?:[01]\d|2[0-3]):[0-5]\d:[0-5]\d(?:\.\d+)?(?:Z|[+-]\d\d:?\d\d)?$/;

export function validEmail(text: string): boolean {
  return EMAIL_AT_DOMAIN.test(text) || EMAIL_AT_ADDRESS.test(text);
}

/** Whether the text ends with an ISO 8601 date and time. */
export function checkIsUTCFormat(text: string): boolean {
  return ENDS_WITH_DATE_TIME.test(text);
}

export function checkIsBase64(text: string): boolean {
  // No repeated group: a whole picture would overflow the matcher's stack.
  return text.length % 4 === 0 && /^[A-Za-z0-9+/]*={0,2}$/.test(text);
}
