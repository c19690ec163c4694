import type { RecordAnswer } from "@/components/hooks/useRecord";
import { logFailure } from "@/core/debugLog";
import { asList, readList, type ServerList, type ServerNumber } from "@/core/json";
import type { Nullable } from "@/core/pickFields";
import { number } from "@/core/readFields";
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
      answer: { items?: ServerList<Nullable<MarketItem>>; nextStartIdx?: ServerNumber };
    };
    listMarketCategory: { body: NoBody; answer: { categories?: ServerList<MarketCategory> } };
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

/** Nothing without an answer. */
export async function listMarketItems(query: MarketItemQuery) {
  const outcome = await ask(WebServiceURL.LIST_MARKET_ITEM, query);
  const answer = outcome?.accepted;
  return (
    outcome && {
      isRefused: !answer,
      items: readList(answer?.items)?.map(mapMarketItem),
      nextStartIdx: number(answer?.nextStartIdx) ?? 0,
    }
  );
}

/** A refusal, which has been alerted, leaves the categories as they are. */
export async function listMarketCategories(): Promise<RecordAnswer<MarketCategory[]>> {
  const outcome = await ask(WebServiceURL.LIST_MARKET_CATEGORY, {});
  return outcome && (outcome.accepted ? asList(outcome.accepted.categories) : "unchanged");
}
