import { checkRequiredEntries } from "@/core/formAlerts";
import type { FormPhoto } from "@/core/media/formPhotos";
import { DeliveryMethod, type MarketItem } from "@/marketplace/MarketItem";
import { FRESH_TEXT } from "./fields/typeIntoTags";

/** Shown as they stand, in every language. */
export const CONDITIONS = [
  { categoryId: "N", name: "New" },
  { categoryId: "U", name: "Used" },
];

export interface ListingDraft {
  /** The first is the main photo. */
  photos: readonly FormPhoto[];
  inputTitle: string;
  inputPrice: number;
  /** The `categoryId` of the choice, as is the condition. */
  inputCategory?: number;
  inputCondition?: string;
  inputDescription: string;
  inputTags: readonly string[];
  /** A tag that is still being typed. */
  tagText: string;
  deliveryMethod: number;
  inputPostingFee: number;
  inputMeetUpLocation: string;
  isAllowPhoneNumber: boolean;
}

export const draftOf = (item: MarketItem = {}): ListingDraft => ({
  photos: item.images ?? [],
  inputTitle: item.name ?? "",
  inputPrice: item.amount || 0,
  inputCategory: item.categoryId,
  inputCondition: CONDITIONS.find(({ categoryId }) => categoryId === item.itemCondition)?.categoryId,
  inputDescription: item.description ?? "",
  inputTags: item.tags ?? [],
  tagText: FRESH_TEXT,
  deliveryMethod: item.deliveryMethod || DeliveryMethod.MAIL,
  inputPostingFee: item.deliveryCharges || 0,
  inputMeetUpLocation: item.meetupLocation ?? "",
  isAllowPhoneNumber: item.isAllowMobileNo ?? false,
});

/** Alerts the entries that are still missing, and says whether there are none. An empty price counts as 0. */
export const checkListingDraft = (draft: ListingDraft) =>
  checkRequiredEntries({
    Photo: draft.photos.length > 0,
    Title: draft.inputTitle !== "",
    Description: draft.inputDescription !== "",
    Category: draft.inputCategory !== undefined,
    Condition: draft.inputCondition !== undefined,
    Tags: draft.inputTags.length > 0,
  });
