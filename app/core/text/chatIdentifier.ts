import { settings } from "@/core/settings";

/** "ann\40example.com@<chat domain>" → "ann@example.com". Any other text comes back unchanged. */
export function convertJIDtoValidEmail(jid: string): string {
  return jid.replace(`@${settings.chatIdDomain}`, "").replace("\\40", "@");
}
