import { logFailure } from "@/core/debugLog";
import { asList } from "@/core/json";
import type { Nullable } from "@/core/pickFields";
import { WebServiceURL } from "@/core/WebServiceURL";
import type { Answer, RequestBody } from "@/core/webService/operations";
import { request } from "@/core/webService/request";
import { judgeForScreen } from "@/core/webService/requestForScreen";
import type { MarketCategory } from "./MarketCategory";
import { type MarketItem, mapMarketItem } from "./MarketItem";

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

/** The screens tell a refusal, which gives `{}`, from a request without an answer, which gives nothing. */
async function ask<Name extends "listMarketItem" | "listMarketCategory">(
  operation: Name,
  body: RequestBody<Name>,
): Promise<{ accepted?: Answer<Name> } | undefined> {
  const judge = judgeForScreen();
  const answer = await request(operation, body).catch((error) => logFailure(operation, error));
  if (!answer) return undefined;
  return judge(answer) ? { accepted: answer } : {};
}

/** Nothing without an answer, and no `items` after a refusal. */
export async function listMarketItems(query: MarketItemQuery) {
  const outcome = await ask(WebServiceURL.LIST_MARKET_ITEM, query);
  const answer = outcome?.accepted;
  return outcome && { items: answer?.items?.map(mapMarketItem), nextStartIdx: answer?.nextStartIdx ?? 0 };
}

/** Nothing without an answer, and no `categories` after a refusal. */
export async function listMarketCategories() {
  const outcome = await ask(WebServiceURL.LIST_MARKET_CATEGORY, {});
  return outcome && { categories: outcome.accepted && asList(outcome.accepted.categories) };
}
