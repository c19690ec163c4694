import { translate } from "@/core/i18n/translate";
import { priceText } from "@/core/text/currency";
import {
  conditionText,
  DeliveryMethod,
  deliveryText,
  type MarketItem,
  statusText,
} from "@/marketplace/MarketItem";

/** "RM 45.50 • In Stock (Used)", without the parts that the item does not give. */
export function summaryLine(item: MarketItem): string {
  const status = statusText(item);
  const condition = conditionText(item);
  const hasPrice = String(item.amount ?? "") !== "";
  return [
    hasPrice ? priceText(item.amount) : "",
    status && ` • ${status}`,
    condition && ` (${condition})`,
  ].join("");
}

/** The dealing method, and the place or fee that goes with it. */
export function dealingLines(item: MarketItem): string[] {
  if (!item.deliveryMethod) return [];
  const lines = [`${translate("Dealing method")}: ${deliveryText(item)}`];
  if (item.deliveryMethod === DeliveryMethod.MAIL)
    lines.push(`${translate("Delivery Fees")}: ${priceText(item.deliveryCharges)}`);
  if (item.deliveryMethod === DeliveryMethod.MEET_UP)
    lines.push(`${translate("Meet Up Location")}: ${item.meetupLocation ?? ""}`);
  return lines;
}
