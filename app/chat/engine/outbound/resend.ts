import type { UnsentMessage } from "@/chat/database/messages/ChatContentBean";
import { searchUnsuccessfulMessageStatus } from "@/chat/database/messages/messageReads";
import { isSentAsText } from "@/chat/engine/messageKinds";
import { currentSignIn } from "@/chat/engine/signIn";
import { AppSession } from "@/core/AppSession";
import { inBackground } from "@/core/debugLog";
import { formAndSendMessage } from "./formAndSendMessage";
import { repeatRecalls } from "./recallRequests";

const RESEND_PERIOD_MS = 60_000;

let checkFailedMsgInterval: ReturnType<typeof setInterval> | undefined;

/** Sends the unconfirmed messages now and then every minute. */
export function performCheckFailedSocketMessage(): void {
  const { socketIsConnected, socketTaskList } = AppSession.getInstance();
  const queued = new Set(socketTaskList.map((line) => line.messageId));
  // Texts left from the last run join the queue even offline, or newer ones would overtake them.
  void resend((row) => !queued.has(row.seqid) && (socketIsConnected || isSentAsText(row.messagetype)));
  stopCheckFailedSocketMessage();
  checkFailedMsgInterval = setInterval(performSendFailedMsg, RESEND_PERIOD_MS);
}

export function stopCheckFailedSocketMessage(): void {
  clearInterval(checkFailedMsgInterval);
}

/** One pass. The server and the receivers know a repeat by its id. */
export async function performSendFailedMsg(): Promise<void> {
  if (AppSession.getInstance().socketIsConnected) await resend(() => true);
}

/** Oldest message first. */
async function resend(isDue: (row: UnsentMessage) => boolean): Promise<void> {
  const signIn = currentSignIn();
  inBackground("unanswered recalls", repeatRecalls);
  const rows = await searchUnsuccessfulMessageStatus();
  if (signIn.ended) return;
  for (const row of rows.filter(isDue)) inBackground("resend", () => formAndSendMessage(row));
}
