import type { SocketPacket } from "@/chat/protocol/packet";
import { PacketStatus } from "@/chat/protocol/packetTypes";
import { SOCKET_EMIT } from "@/chat/protocol/socketEvents";
import { showAlert } from "@/core/alerts";
import { type AppEventName, type AppEvents, eventBus } from "@/core/eventBus";
import { REPLY_TIMEOUT_MS } from "./replyTimer";

interface AwaitedRequest<Name extends AppEventName> {
  /** The `ProtocolType` that is sent. A refusal of any other type is not this request's. */
  type: number;
  send(): void;
  event: Name;
  /** Tells the answer from those that other members' requests bring. */
  isAnswer?(value: AppEvents[Name]): boolean;
  onError?(error: string | SocketPacket): void;
}

/** The server's reason, when the error is a refusal that gives one. */
export const refusalPromptOf = (error: string | SocketPacket) =>
  typeof error !== "string" && error.Status === PacketStatus.REFUSED ? error.Prompt : undefined;

export function alertRefusal(error: string | SocketPacket): void {
  const prompt = refusalPromptOf(error);
  if (prompt) showAlert(prompt);
}

/** For a screen that sends requests of these types. Refusals of others' are none of its business. */
export const alertRefusalOf =
  (...types: number[]) =>
  (error: string | SocketPacket): void => {
    if (typeof error !== "string" && types.includes(error.ProtocolType ?? 0)) alertRefusal(error);
  };

/** @public Judges an answer that has not been through the dispatcher: false for none, and for a refusal, which is shown. */
export function checkSocketReceivedDataValidResponse(answer: SocketPacket | undefined): boolean {
  if (answer?.Status !== PacketStatus.REFUSED) return answer !== undefined;
  showAlert(answer.Prompt ?? "");
  return false;
}

/** Sends a request and gives its answer; false after a refusal, a lost connection or too long a silence. */
export function awaitAnswer<Name extends AppEventName>(
  request: AwaitedRequest<Name>,
): Promise<AppEvents[Name] | false> {
  return new Promise((resolve) => {
    // The socket's own reply timer is no limit, since any heartbeat cancels it.
    const limit = setTimeout(() => end(false), REPLY_TIMEOUT_MS);
    const removers = [
      eventBus.on(request.event, (value) => {
        if (request.isAnswer?.(value) ?? true) end(value);
      }),
      eventBus.on(SOCKET_EMIT.SOCKET_HIT_ERROR, (error) => {
        if (typeof error !== "string" && error.ProtocolType && error.ProtocolType !== request.type) return;
        request.onError?.(error);
        end(false);
      }),
    ];
    function end(outcome: AppEvents[Name] | false) {
      clearTimeout(limit);
      for (const remove of removers) remove();
      resolve(outcome);
    }
    request.send();
  });
}
