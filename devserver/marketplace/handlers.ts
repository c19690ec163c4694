import type { Area, MemberCall } from "../core/area";
import { itemToWire } from "./items";
import { seedMarketplace } from "./seed";

/** One seller's items. Only the seller sees those that are on hold. */
function listMarketItem({ state, member, body }: MemberCall) {
  const seller = body.text("sellerId");
  const items = state.marketItems.filter(
    ({ createBy, status }) => createBy === seller && (status !== "P" || seller === member.email),
  );
  return { items: items.map((item) => itemToWire(state, item)) };
}

export const area: Area = { seed: seedMarketplace, postLogin: { listMarketItem } };
