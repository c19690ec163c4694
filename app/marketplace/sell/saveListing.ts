/*
 * Sends a sell draft to the server, as a new item or as a change to an existing one.
 * `saveWithPhotos` deals with the photos and passes the image names to a callback, which builds
 * the request body around them.
 */
import { FileUploadServletCateogry } from "@/core/files/upload";
import { saveWithPhotos } from "@/core/media/formPhotos";
import { WebServiceURL } from "@/core/WebServiceURL";
import { checkedRequest } from "@/core/webService/checkedRequest";
import type { WebServiceResponse } from "@/core/webService/WebServiceResponse";
import { itemChanges } from "@/marketplace/itemChanges";
import { DeliveryMethod, type MarketItem } from "@/marketplace/MarketItem";
import type { ListingDraft } from "./ListingDraft";

/**
 * Derived from the function that builds the body, so the declared operations follow any change to
 * it.
 */
type MarketItemSaveRequest = ReturnType<typeof listingOnWire>;

declare module "@/core/webService/operations" {
  interface Operations {
    addMarketItem: { body: MarketItemSaveRequest; answer: WebServiceResponse };
    modifyMarketItem: { body: MarketItemSaveRequest; answer: WebServiceResponse };
  }
}

/**
 * Only the chosen delivery method's detail is sent, and the other goes out as an empty string,
 * even if the draft still holds a value.
 */
const listingOnWire = (draft: ListingDraft, images: string[], itemId: MarketItem["itemId"]) => ({
  amount: draft.inputPrice,
  categoryId: draft.inputCategory,
  description: draft.inputDescription,
  images,
  isAllowMobileNo: draft.isAllowPhoneNumber,
  itemCondition: draft.inputCondition,
  itemId,
  name: draft.inputTitle,
  tags: draft.inputTags,
  deliveryMethod: draft.deliveryMethod,
  deliveryCharges: draft.deliveryMethod === DeliveryMethod.MAIL ? draft.inputPostingFee : "",
  meetupLocation: draft.deliveryMethod === DeliveryMethod.MEET_UP ? draft.inputMeetUpLocation : "",
});

/** Adds the listing, or replaces the `edited` item with it. Says whether the server took it. */
export async function saveListing(draft: ListingDraft, edited?: Pick<MarketItem, "itemId">) {
  const operation = edited ? WebServiceURL.MODIFY_MARKET_ITEM : WebServiceURL.ADD_MARKET_ITEM;
  const isSaved = await saveWithPhotos(draft.photos, FileUploadServletCateogry.MARKETPLACE_IMAGE, (images) =>
    checkedRequest(operation, listingOnWire(draft, images, edited?.itemId)),
  );
  // Noted only after a successful save; for a new item the id is undefined.
  if (isSaved) itemChanges.noteWritten(edited?.itemId);
  return isSaved;
}
