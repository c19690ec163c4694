import type { SocketPacket } from "@/chat/protocol/packet";
import { PacketStatus } from "@/chat/protocol/packetTypes";
import { showAlert } from "@/core/alerts";

/** False for no answer, and for a refusal, whose reason is shown. */
export function checkSocketReceivedDataValidResponse(answer: SocketPacket | undefined): boolean {
  if (answer?.Status !== PacketStatus.REFUSED) return answer !== undefined;
  showAlert(answer.Prompt ?? "");
  return false;
}
