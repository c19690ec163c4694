import { createRecordChanges } from "@/core/recordChanges";
import type { MarketItem } from "./MarketItem";

/** The items that the user has saved or deleted in this run. */
export const itemChanges = createRecordChanges<MarketItem>(({ itemId }) => itemId);

export const isStillForSale = ({ itemId }: MarketItem) => !itemChanges.isGone(itemId);
