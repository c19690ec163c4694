import { searchUnsuccessfulMessageStatus } from "@/chat/database/messages/messageReads";
import { currentSignIn } from "@/chat/engine/signIn";
import { AppSession } from "@/core/AppSession";
import { inBackground } from "@/core/debugLog";
import { formAndSendMessage } from "./formAndSendMessage";

const RESEND_PERIOD_MS = 60_000;

let checkFailedMsgInterval: ReturnType<typeof setInterval> | undefined;

/** Sends the unconfirmed messages now and then every minute. */
export function performCheckFailedSocketMessage(): void {
  void performSendFailedMsg();
  stopCheckFailedSocketMessage();
  checkFailedMsgInterval = setInterval(performSendFailedMsg, RESEND_PERIOD_MS);
}

export function stopCheckFailedSocketMessage(): void {
  clearInterval(checkFailedMsgInterval);
}

/** One pass, oldest message first. The server and the receivers know a repeat by its id. */
export async function performSendFailedMsg(): Promise<void> {
  if (!AppSession.getInstance().socketIsConnected) return;
  const signIn = currentSignIn();
  const rows = await searchUnsuccessfulMessageStatus();
  if (signIn.ended) return;
  for (const row of rows) inBackground("resend", () => formAndSendMessage(row));
}
