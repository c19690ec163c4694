/*
 * Turns categories into picker rows with pictures, and a picked row back into the id for a
 * request. An extra first row stands for all categories and travels through the picker like the
 * others.
 */
import { translate } from "@/core/i18n/translate";
import { AppImages } from "@/core/look/AppImages";
import type { PickerListRow } from "@/store/actions/modals";

export interface MarketCategory {
  categoryId: number;
  name?: string;
}

/** The key of the picker's first row. It never reaches the server: see `categoryIdOf`. */
const ALL_CATEGORIES_KEY = 99999;

/**
 * An id without an entry, such as 14 or the first row's 99999, gets the general picture.
 */
const pictures: Record<number, keyof typeof AppImages & `ic_category_${string}`> = {
  1: "ic_category_baby",
  2: "ic_category_men",
  3: "ic_category_women",
  4: "ic_category_mobile",
  5: "ic_category_computer",
  6: "ic_category_car",
  7: "ic_category_food",
  8: "ic_category_household",
  9: "ic_category_furniture",
  10: "ic_category_game",
  11: "ic_category_toys",
  12: "ic_category_book",
  13: "ic_category_sport",
  15: "ic_category_property",
};

const pickerRow = ({ categoryId, name }: MarketCategory): PickerListRow => ({
  key: categoryId,
  label: name ?? "",
  icon: AppImages[pictures[categoryId] ?? "ic_category_all"].img,
});

/**
 * A function, not a constant, so that the label is translated at each call.
 */
export const allCategoriesRow = () =>
  pickerRow({ categoryId: ALL_CATEGORIES_KEY, name: translate("All Categories") });

export const categoryPickerRows = (categories: readonly MarketCategory[]) => [
  allCategoriesRow(),
  ...categories.map(pickerRow),
];

/** What a request sends for a picker row. */
export const categoryIdOf = ({ key }: PickerListRow) => (key === ALL_CATEGORIES_KEY ? "" : key);
