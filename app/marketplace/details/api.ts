/*
 * Sends the two requests that belong to the details screen: deleting an item and counting a
 * contact with its seller. A deletion is awaited and reported to the caller, whereas the count
 * runs in the background.
 */
import { inBackground } from "@/core/debugLog";
import { WebServiceURL } from "@/core/WebServiceURL";
import { checkedRequest } from "@/core/webService/checkedRequest";
import { request } from "@/core/webService/request";
import type { WebServiceResponse } from "@/core/webService/WebServiceResponse";
import { itemChanges } from "@/marketplace/itemChanges";

declare module "@/core/webService/operations" {
  // Merges with the shared Operations interface, which gives both requests typed bodies and
  // answers.
  interface Operations {
    deleteMarketItem: { body: { itemId: number | string }; answer: WebServiceResponse };
    storeUserStatistic: {
      body: { action: "CONTACT_SELLER"; category: "MARKETPLACE"; marketplaceItemId: number | string };
      answer: WebServiceResponse;
    };
  }
}

/** True when the server deleted it. */
export async function deleteMarketItem(itemId: number | string): Promise<boolean> {
  if (!(await checkedRequest(WebServiceURL.DELETE_MARKET_ITEM, { itemId }))) return false;
  // Noted only once the request has succeeded, so an item that the server kept is still for sale
  // to isStillForSale.
  itemChanges.noteGone(itemId);
  return true;
}

export const countSellerContact = (marketplaceItemId: number | string) =>
  inBackground("statistic", () =>
    request(WebServiceURL.STORE_USER_STATISTIC, {
      action: "CONTACT_SELLER",
      category: "MARKETPLACE",
      marketplaceItemId,
    }),
  );
