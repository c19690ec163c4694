import { WebServiceURL } from "@/core/WebServiceURL";
import { requestUnderOverlay } from "@/core/webService/checkedRequest";
import { requestForScreen } from "@/core/webService/requestForScreen";
import type { WebServiceResponse } from "@/core/webService/WebServiceResponse";
import { type BusinessCardBean, toBusinessCard } from "./BusinessCardBean";

type CardQuery = { type: number } | { id: string | number };

interface SaveCard {
  body: { businessCard: BusinessCardBean };
  answer: { businessCard?: unknown };
}

declare module "@/core/webService/operations" {
  interface Operations {
    listBusinessCard: { body: CardQuery; answer: { businessCardList?: unknown } };
    addBusinessCard: SaveCard;
    editBusinessCard: SaveCard;
    deleteBusinessCard: { body: { id: string | number }; answer: WebServiceResponse };
  }
}

/** Nothing when no list came. */
export async function listBusinessCards(query: CardQuery): Promise<BusinessCardBean[] | undefined> {
  const list = (await requestForScreen(WebServiceURL.LIST_BUSINESS_CARD, query))?.businessCardList;
  return Array.isArray(list) ? list.flatMap((card) => toBusinessCard(card) ?? []) : undefined;
}

/** The card as the server has stored it, or nothing when it has not. */
export async function saveBusinessCard(businessCard: BusinessCardBean, { isEdit = false } = {}) {
  const operation = isEdit ? WebServiceURL.EDIT_BUSINESS_CARD : WebServiceURL.ADD_BUSINESS_CARD;
  const answer = await requestUnderOverlay(operation, { businessCard });
  return answer && (toBusinessCard(answer.businessCard) ?? businessCard);
}

export const deleteBusinessCard = async (id: string | number = "") =>
  (await requestUnderOverlay(WebServiceURL.DELETE_BUSINESS_CARD, { id })) !== undefined;
