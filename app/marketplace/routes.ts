/*
 * Describes the marketplace's routes to the navigation: the parameters each takes, what makes two
 * openings concern the same record, and which component draws it. A sell screen is identified by
 * its item id only while editing; otherwise it counts as "new", whatever id it was given.
 */
import type { ScreenTable } from "@/navigation/routeParams";
import { onlyOne, type SameRecords, sameIds } from "@/navigation/sameRecord";
import type { MarketItem } from "./MarketItem";

interface ItemParams {
  isEditable?: boolean;
  itemId?: number | string;
  myEmail?: string;
}

declare module "@/navigation/routeParams" {
  interface RouteParams {
    /**
     * May be undefined, so the screen has to read its parameters with optional chaining.
     */
    MarketPlace: { searchKeyword?: string; backButton?: boolean } | undefined;
    MarketPlaceItemDetails: ItemParams & { from?: string };
    MarketPlaceSell: (ItemParams & { marketItem?: MarketItem }) | undefined;
  }
}

/** What one record is for each route. */
export const marketplaceRecords = {
  MarketPlace: onlyOne,
  MarketPlaceItemDetails: sameIds(({ itemId }) => [itemId]),
  MarketPlaceSell: sameIds(({ isEditable, itemId }) => [isEditable ? itemId : "new"]),
} satisfies Partial<SameRecords>;

/**
 * Each require sits inside a function, so a screen's module is not loaded until its entry is
 * called.
 */
export const marketplaceScreens = {
  MarketPlace: () => (require("./browse/MarketPlace") as typeof import("./browse/MarketPlace")).MarketPlace,
  MarketPlaceItemDetails: () =>
    (require("./details/MarketPlaceItemDetails") as typeof import("./details/MarketPlaceItemDetails"))
      .MarketPlaceItemDetails,
  MarketPlaceSell: () =>
    (require("./sell/MarketPlaceSell") as typeof import("./sell/MarketPlaceSell")).MarketPlaceSell,
} satisfies ScreenTable;
