/*
 * Lists, loads, saves and deletes business cards on the server, and adds these operations to the
 * app's typed operation table. Cards in the answers are read through toBusinessCard rather than
 * taken as they come. Loading goes through requestForScreen and changes go through
 * requestUnderOverlay; when either gives nothing, the caller gets a falsy result instead of a
 * card.
 */
import type { RecordAnswer } from "@/components/hooks/useRecord";
import { listOf } from "@/core/readFields";
import { createRecordChanges } from "@/core/recordChanges";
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

const readCards = listOf(toBusinessCard);

/** The cards that the user has deleted in this run. */
export const cardChanges = createRecordChanges<BusinessCardBean>(({ id }) => id);

export async function listBusinessCards(query: { type: number }): Promise<RecordAnswer<BusinessCardBean[]>> {
  const answer = await requestForScreen(WebServiceURL.LIST_BUSINESS_CARD, query);
  // An answer whose list cannot be read becomes "unchanged", which is not the same as an empty
  // list of cards.
  return answer && (readCards(answer.businessCardList) ?? "unchanged");
}

export async function loadBusinessCard(id: string | number): Promise<BusinessCardBean | undefined> {
  const answer = await requestForScreen(WebServiceURL.LIST_BUSINESS_CARD, { id });
  const card = readCards(answer?.businessCardList)?.[0];
  // The id that was asked for replaces the one in the answer.
  return card && { ...card, id };
}

/** The card as the server has stored it, or nothing when it has not. */
export async function saveBusinessCard(businessCard: BusinessCardBean, { isEdit = false } = {}) {
  const operation = isEdit ? WebServiceURL.EDIT_BUSINESS_CARD : WebServiceURL.ADD_BUSINESS_CARD;
  const answer = await requestUnderOverlay(operation, { businessCard });
  const stored = answer && toBusinessCard(answer.businessCard);
  // Later spreads win, so the server's values replace the sent ones. An empty or zero id in the
  // answer falls back to the sent id, which is "" for a new card from the form.
  return answer && { ...businessCard, ...stored, id: stored?.id || businessCard.id };
}

/** True when the server deleted it. */
export async function deleteBusinessCard(id: string | number = ""): Promise<boolean> {
  if (!(await requestUnderOverlay(WebServiceURL.DELETE_BUSINESS_CARD, { id }))) return false;
  // Reached only after the server's yes, so a failed delete leaves the card in the lists.
  cardChanges.noteGone(id || undefined);
  return true;
}
