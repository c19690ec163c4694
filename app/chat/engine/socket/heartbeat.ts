import { SOCKET_RECEIVED_DATA_TYPE } from "@/chat/protocol/packetTypes";
import { elapsed } from "@/platform/support/elapsed";
import { sendConnectionObjectToSocket } from "./sendQueue";

const CHECK_PERIOD_MS = 15_000;
const SILENCE_LIMIT_MS = 30_000;

let lastSentAt = 0;
let checkTimer: ReturnType<typeof setInterval> | undefined;

export function sendHeartBeat(): void {
  lastSentAt = elapsed();
  sendConnectionObjectToSocket({ ProtocolType: SOCKET_RECEIVED_DATA_TYPE.HB });
}

/**
 * Watches a connection from the moment that it stands. The app only ever answers heartbeats, so an old one of its own
 * means that the server has gone silent. One that beats and never accepts the handshake is as good as silent.
 */
export function startHeartBeatChecking(isAccepted: () => boolean, onSilence: () => void): void {
  stopHeartBeatChecking();
  const startedAt = elapsed();
  lastSentAt = startedAt;
  checkTimer = setInterval(function handleHeartBeatChecking() {
    const lastSign = isAccepted() ? lastSentAt : startedAt;
    if (elapsed() - lastSign >= SILENCE_LIMIT_MS) onSilence();
  }, CHECK_PERIOD_MS);
}

export function stopHeartBeatChecking(): void {
  clearInterval(checkTimer);
  checkTimer = undefined;
}
