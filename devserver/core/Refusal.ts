export const RESPONSE_CODE = { success: 1, failure: 2, sessionExpired: 4 } as const;

/**
 * Thrown by a handler to turn a call down. An operation answers with the failure code and the
 * message, a chat packet with `Status` 2 and the message as `Prompt`; `fields` are added to either.
 */
export class Refusal extends Error {
  constructor(
    message: string,
    readonly fields: object = {},
  ) {
    super(message);
  }
}

/** The record, or a refusal that names what is missing: `found(posts.find(…), "post")`. */
export function found<T>(record: T | undefined, what: string): T {
  if (record === undefined) throw new Refusal(`This ${what} is no longer available.`);
  return record;
}
