import { perSignIn } from "@/chat/engine/signIn";
import { withdrawMessages } from "@/chat/engine/socket/sendQueue";

const controllers = perSignIn(() => new Map<string, AbortController>());

function controllerOf(messageId: string): AbortController {
  const known = controllers().get(messageId);
  const controller = known ?? new AbortController();
  if (!known) controllers().set(messageId, controller);
  return controller;
}

/** Aborted once the message has been taken back. From then on neither it nor its files may go out. */
export const withdrawalOf = (messageId: string): AbortSignal => controllerOf(messageId).signal;

/**
 * Keeps messages from going out, or from going out again. Every deletion and recall comes by here, before or
 * together with its change to the rows.
 */
export function withdraw(messageIds: string[]): void {
  for (const id of messageIds) controllerOf(id).abort();
  withdrawMessages(messageIds);
}
