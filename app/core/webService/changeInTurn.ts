import { AppSession } from "@/core/AppSession";
import { createTurns } from "@/platform/support/turns";
import { type CheckedRequestOptions, checkedRequest } from "./checkedRequest";
import type { Answer, OperationName, RequestBody } from "./operations";

const queues = new Map<string, ReturnType<typeof createTurns>>();

/**
 * `checkedRequest` for what the member can turn on and off again, such as a like. Changes of one `thing` go
 * out one after another, so neither they nor their answers can overtake each other on a slow network.
 */
export function changeInTurn<Name extends OperationName>(
  thing: string,
  operation: Name,
  body: RequestBody<Name>,
  options?: CheckedRequestOptions,
): Promise<Answer<Name> | undefined> {
  const session = AppSession.getInstance();
  const { sessionId } = session;
  const inTurn = queues.get(thing) ?? createTurns();
  queues.set(thing, inTurn);
  // The next member to sign in must not send what this one tapped.
  return inTurn(() =>
    session.sessionId === sessionId ? checkedRequest(operation, body, options) : undefined,
  );
}
