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
  images: string[];
  /** The seller's e-mail address. */
  createBy: string;
  createDt: string;
}

declare module "../core/state" {
  interface State {
    marketItems: Item[];
  }
}

export function itemToWire(state: State, item: Item) {
  const seller = findMember(state, item.createBy);
  return {
    ...item,
    currency: "MYR",
    displayImage: item.images[0],
    displayName: seller?.name,
    avatar: seller?.avatar,
  };
}
