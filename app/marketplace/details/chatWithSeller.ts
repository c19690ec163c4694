import { getChatGroupBySeqId } from "@/chat/database/rooms/roomStore";
import {
  checkAndUpdateChatroomName,
  createNewPrivateChatroom,
  findOrStoreContact,
} from "@/chat/engine/privateChat/privateRooms";
import { delay } from "@/core/delay";
import type { MarketItem } from "@/marketplace/MarketItem";
import { NavigationService } from "@/navigation/NavigationService";

const NEW_ROOM_DELAY_MS = 300;

/**
 * Opens the private chat with the item's seller, which offers the item as a card. Looking the seller up
 * can take seconds, so nothing opens unless it `isStillWanted` by then.
 */
export async function chatWithSeller(item: MarketItem, isStillWanted: () => boolean): Promise<void> {
  if (!item.createBy) return;
  const seller = await findOrStoreContact({
    userEmailAddress: item.createBy,
    userAvatar: item.avatar,
    userDisplayName: item.displayName,
    phoneNo: item.mobileNo,
  });
  const room = await getChatGroupBySeqId(seller.seqid);
  if (room) {
    void checkAndUpdateChatroomName(room, seller.seqid, seller.username ?? "");
  } else {
    await createNewPrivateChatroom(seller);
    await delay(NEW_ROOM_DELAY_MS);
  }
  if (!isStillWanted()) return;
  // Pushed: an item opened from a card has that card's room below it, to which it still leads back.
  NavigationService.push("GroupTalkChatView", {
    isPrivateChat: true,
    isFromAddContact: true,
    roomSeqId: seller.seqid,
    marketPlaceItem: item,
  });
}
