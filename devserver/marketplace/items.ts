/*
 * Holds the shape of a marketplace item, the categories and the conversion to what the app
 * receives. `itemToWire` looks the seller up at each call, so a new name, picture or number shows
 * on items already listed.
 */
import { findMember } from "../core/members";
import type { State } from "../core/state";

/** Fields have their wire names. */
export interface Item {
  itemId: number;
  name: string;
  /** In ringgit. */
  amount: number;
  description: string;
  status: "A" | "P" | "O";
  itemCondition: "N" | "U";
  categoryId: number;
  images: string[];
  tags: string[];
  /** 1 is a meet-up at `meetupLocation`, 2 is delivery for `deliveryCharges`. */
  deliveryMethod: number;
  deliveryCharges: number;
  meetupLocation: string;
  isAllowMobileNo: boolean;
  /** The seller's e-mail address. */
  createBy: string;
  createDt: string;
}

/**
 * Ids follow the position, from 1 for "Babies & Kids" to 15 for "Property". The seed repeats some
 * of these numbers, so inserting a name in the middle would shift them.
 */
export const CATEGORIES = [
  "Babies & Kids",
  "Men's Fashion",
  "Women's Fashion",
  "Mobiles & Gadgets",
  "Computers",
  "Cars & Motors",
  "Food & Drinks",
  "Household",
  "Furniture",
  "Games",
  "Toys",
  "Books",
  "Sports",
  "Everything Else",
  "Property",
].map((name, index) => ({ categoryId: index + 1, name }));

declare module "../core/state" {
  interface State {
    /** Newest first. */
    marketItems: Item[];
    userStatistics: { action: string; category: string; marketplaceItemId: number; email: string }[];
  }
}

/**
 * The number is region and digits joined, such as "+60123450002", and is empty unless the item
 * allows it and the seller exists.
 */
export function itemToWire(state: State, item: Item) {
  const seller = findMember(state, item.createBy);
  return {
    ...item,
    currency: "MYR",
    displayImage: item.images[0],
    displayName: seller?.name,
    avatar: seller?.avatar,
    mobileNo: item.isAllowMobileNo && seller ? seller.region + seller.mobileNumber : "",
  };
}
