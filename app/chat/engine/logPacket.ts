import { AppSession } from "@/core/AppSession";
import { withoutSecrets, writeLog } from "@/core/debugLog";
import { parseJSON } from "@/core/json";

/** Logs a packet or its JSON text without session id and message text. Costs nothing while the log is off. */
export function logPacket(prefix: string, packet: unknown): void {
  if (!AppSession.getInstance().enableDebugLog) return;
  writeLog(prefix + withoutSecrets(typeof packet === "string" ? parseJSON(packet) : packet));
}
