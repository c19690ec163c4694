import { ChatMessageStatus, ChatMessageTypeValue as Kind } from "@/chat/database/schema/enums";
import { fetchIntoRoom } from "@/chat/engine/inbound/media";
import { retrieveMarketplaceMsgShortcutTag } from "@/chat/engine/outbound/requests";
import { cardText } from "@/chat/protocol/messageTexts";
import type { ChatRoom } from "@/chat/room/ChatRoom";
import { logFailure } from "@/core/debugLog";
import { asText } from "@/core/json";
import { CURRENCY_CODE, FormatCurrency } from "@/core/text/currency";
import type { MarketItem } from "@/marketplace/MarketItem";
import { NavigationService } from "@/navigation/NavigationService";
import { ownMessage } from "./ownMessages";

/** Offers the card of the item that the member came from, and asks for its shortcut chips. */
export async function prepareMarketplaceCard(room: ChatRoom): Promise<void> {
  const item = room.params.marketPlaceItem;
  if (!item) return;
  const customValue = asText(item.itemId);
  const fileName = item.images?.[0] ?? "";
  const currency = item.currency && item.currency !== "MYR" ? item.currency : CURRENCY_CODE.MYR;
  retrieveMarketplaceMsgShortcutTag(customValue);
  if (fileName)
    await fetchIntoRoom(room.topicSeqId, fileName).catch((error) => logFailure("card picture", error));
  room.update({
    pendingMarketplaceCard: ownMessage(room, {
      messagetype: Kind.MARKETPLACE_ITEM,
      message: cardText(asText(item.name).trim(), `${currency} ${FormatCurrency(item.amount)}`),
      // Not pending, so that the resend never repeats it.
      messagestatus: ChatMessageStatus.SEEN,
      customValue,
      fileName,
    }),
  });
}

/** The waiting card names the price as the item has it, not as the message will. */
export const waitingCardText = ({ name, currency, amount }: MarketItem) =>
  cardText(asText(name), `${asText(currency)} ${asText(amount)}`.trim());

export function openMarketplaceItem(itemId: string | null | undefined): void {
  if (itemId) NavigationService.push("MarketPlaceItemDetails", { itemId: Number(itemId) });
}
