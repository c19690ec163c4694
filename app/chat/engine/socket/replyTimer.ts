import { SOCKET_EMIT } from "@/chat/protocol/socketEvents";
import { eventBus } from "@/core/eventBus";

export const REPLY_TIMEOUT_MS = 45_000;

// One timer for the process: it outlives connections, and any data at all, a heartbeat too, cancels it.
let timer: ReturnType<typeof setTimeout> | undefined;

export function disarmReplyTimer(): void {
  clearTimeout(timer);
}

export function armReplyTimer(): void {
  disarmReplyTimer();
  timer = setTimeout(() => eventBus.emit(SOCKET_EMIT.SOCKET_DATA_HIT_TIMEOUT, "Timeout"), REPLY_TIMEOUT_MS);
}
