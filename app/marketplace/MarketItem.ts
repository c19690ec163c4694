import { translate } from "@/core/i18n/translate";
import type { Nullable } from "@/core/pickFields";
import { flag, id, listOf, number, type Readers, readFields, text } from "@/core/readFields";
import { getMyEmailAddress } from "@/core/user/currentUser";

export interface MarketItem {
  /** A text when it came from a share link or a push. */
  itemId?: number | string;
  name?: string;
  /** In ringgit. */
  amount?: number;
  currency?: string;
  /** A key of `ITEM_STATUS`. */
  status?: string;
  /** "N" new or "U" used. */
  itemCondition?: string;
  categoryId?: number;
  /** HTML. */
  description?: string;
  /** Stored names, in display order. */
  images?: string[];
  displayImage?: string;
  tags?: string[];
  /** A `DeliveryMethod`. */
  deliveryMethod?: number;
  deliveryCharges?: number;
  meetupLocation?: string;
  isAllowMobileNo?: boolean;
  mobileNo?: string;
  /** The seller's e-mail address. */
  createBy?: string;
  displayName?: string;
  avatar?: string;
  createDt?: string;
}

// biome-ignore format: a table reads better in rows
const itemFields: Readers<MarketItem> = {
  itemId: id, name: text, amount: number, currency: text, status: text, itemCondition: text, categoryId: id,
  description: text, images: listOf(text), displayImage: text, tags: listOf(text), deliveryMethod: number,
  deliveryCharges: number, meetupLocation: text, isAllowMobileNo: flag, mobileNo: text, createBy: text,
  displayName: text, avatar: text, createDt: text,
};

export const mapMarketItem = (item: Nullable<MarketItem>): MarketItem => readFields(item, itemFields);

export const isOwnItem = ({ createBy }: MarketItem) => createBy === getMyEmailAddress();

export const DeliveryMethod = { MEET_UP: 1, MAIL: 2 } as const;

/** Shown as they stand, in every language. */
export const ITEM_STATUS = { A: "In Stock", P: "Pending / Draft / Hold", O: "Out of stock" } as const;

// Each of these gives "" for an item that does not say.

export function statusText({ status }: MarketItem): string {
  if (!status) return "";
  return ITEM_STATUS[status === "P" || status === "O" ? status : "A"];
}

export function conditionText({ itemCondition }: MarketItem): string {
  if (itemCondition === "N") return translate("New");
  if (itemCondition === "U") return translate("Used");
  return itemCondition ? "N/A" : "";
}

export function deliveryText({ deliveryMethod }: MarketItem): string {
  if (!deliveryMethod) return "";
  return translate(deliveryMethod === DeliveryMethod.MEET_UP ? "Cash on Delivery" : "Mailing / Delivery");
}
