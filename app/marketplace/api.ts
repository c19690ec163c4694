import type { Nullable } from "@/core/pickFields";
import type { MarketCategory } from "./MarketCategory";
import type { MarketItem } from "./MarketItem";

/** One page of a category or a search, one item, or one seller's items. */
export type MarketItemQuery =
  | { categoryId: number | string; searchKey?: string; startIdx: number }
  | { action: "V"; itemId: number | string }
  | { action: "V"; sellerId: string };

declare module "@/core/webService/operations" {
  interface Operations {
    listMarketItem: {
      body: MarketItemQuery;
      answer: { items?: Nullable<MarketItem>[] | null; nextStartIdx?: number | null };
    };
    listMarketCategory: { body: NoBody; answer: { categories?: MarketCategory[] | null } };
  }
}
