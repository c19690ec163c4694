import { SOCKET_RECEIVED_DATA_TYPE } from "@/chat/protocol/packetTypes";
import { getCurrentUTCDate, getSecondsDifferenceBetweenDates } from "@/core/dates/timestamps";
import { sendConnectionObjectToSocket } from "./sendQueue";

const CHECK_PERIOD_MS = 15_000;
const SILENCE_LIMIT_SECONDS = 30;

let lastSent: Date | undefined;
let checkTimer: ReturnType<typeof setInterval> | undefined;

export function sendHeartBeat(): void {
  lastSent = getCurrentUTCDate();
  sendConnectionObjectToSocket({ ProtocolType: SOCKET_RECEIVED_DATA_TYPE.HB });
}

/** The app only ever answers heartbeats, so an old one of its own means that the server has gone silent. */
export function startHeartBeatChecking(onSilence: () => void): void {
  checkTimer ??= setInterval(function handleHeartBeatChecking() {
    if (getSecondsDifferenceBetweenDates(lastSent, getCurrentUTCDate()) >= SILENCE_LIMIT_SECONDS) onSilence();
  }, CHECK_PERIOD_MS);
}

export function stopHeartBeatChecking(): void {
  clearInterval(checkTimer);
  checkTimer = undefined;
}
