import { inBackground } from "@/core/debugLog";
import { WebServiceURL } from "@/core/WebServiceURL";
import { checkedRequest } from "@/core/webService/checkedRequest";
import { request } from "@/core/webService/request";
import type { WebServiceResponse } from "@/core/webService/WebServiceResponse";

declare module "@/core/webService/operations" {
  interface Operations {
    deleteMarketItem: { body: { itemId: number | string }; answer: WebServiceResponse };
    storeUserStatistic: {
      body: { action: "CONTACT_SELLER"; category: "MARKETPLACE"; marketplaceItemId: number | string };
      answer: WebServiceResponse;
    };
  }
}

export const deleteMarketItem = (itemId: number | string) =>
  checkedRequest(WebServiceURL.DELETE_MARKET_ITEM, { itemId });

export const countSellerContact = (marketplaceItemId: number | string) =>
  inBackground("statistic", () =>
    request(WebServiceURL.STORE_USER_STATISTIC, {
      action: "CONTACT_SELLER",
      category: "MARKETPLACE",
      marketplaceItemId,
    }),
  );
