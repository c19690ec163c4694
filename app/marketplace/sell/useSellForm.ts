/*
 * Holds the draft of a marketplace listing while a member fills it in, and hands it on to be
 * saved. Each edit goes through one updater, which notes unsent work before it changes the draft.
 * Submitting needs the categories; it then settles the values, checks them and asks for consent if
 * the price is zero. A save that succeeds closes the form's own screen.
 */
import { useState } from "react";
import { Keyboard } from "react-native";
import { useOneAtATime } from "@/components/hooks/useOneAtATime";
import { useOwnScreen } from "@/components/hooks/useOwnScreen";
import { useRecord } from "@/components/hooks/useRecord";
import { useUnsentWork } from "@/components/hooks/useUnsentWork";
import { showMultiOptionAlert } from "@/core/alerts";
import { translate } from "@/core/i18n/translate";
import { sameId } from "@/core/json";
import { openImagePicker } from "@/core/media/pickMedia";
import { priceText } from "@/core/text/currency";
import { listMarketCategories } from "@/marketplace/api";
import type { RouteParams } from "@/navigation/routeParams";
import { endTag } from "./fields/typeIntoTags";
import { checkListingDraft, draftOf, type ListingDraft } from "./ListingDraft";
import { saveListing } from "./saveListing";

export type SellForm = ReturnType<typeof useSellForm>;

export function useSellForm({ isEditable, itemId, marketItem }: RouteParams["MarketPlaceSell"] = {}) {
  // Worked out on the first render only, so a different `marketItem` later does not overwrite what
  // has been typed.
  const [draft, setDraft] = useState(() => draftOf(isEditable ? marketItem : undefined));
  const state = useRecord(listMarketCategories, { empty: [] });
  const categories = state.record;
  const ownScreen = useOwnScreen();
  const noteWork = useUnsentWork();
  // Takes a function of the present draft, so that changes made in quick succession, or after a
  // wait, build on each other.
  function update(next: (now: ListingDraft) => ListingDraft) {
    noteWork();
    setDraft(next);
  }

  /** The values to save. A category that is no longer on offer counts as not chosen, and a tag half typed as made. */
  const getDetails = (): ListingDraft => ({
    ...draft,
    inputTags: endTag(draft.inputTags, draft.tagText).tags,
    inputCategory: categories?.find(({ categoryId }) => sameId(categoryId, draft.inputCategory))?.categoryId,
  });

  // The overlay stops taps, but not a keyboard.
  const save = useOneAtATime(async (details: ListingDraft) => {
    // A falsy result leaves the screen open with the draft as it was.
    if (await saveListing(details, isEditable ? { itemId } : undefined)) ownScreen.close();
  });

  return {
    draft,
    /** Of the categories, which the form waits for. */
    state,
    categories,
    change: (fields: Partial<ListingDraft>) => update((now) => ({ ...now, ...fields })),
    async addPhoto() {
      const photo = await openImagePicker({
        title: translate("Add Photos"),
        sources: { camera: true, photo: true },
        edit: true,
      });
      // Edits made while the picker was open are kept, as `now` is read after the wait. Picking
      // nothing changes no draft and notes no work.
      if (photo) update((now) => ({ ...now, photos: [...now.photos, photo] }));
    },
    async submit() {
      // Without the list, `getDetails` would turn a chosen category into `undefined`.
      if (!categories) return;
      Keyboard.dismiss();
      const details = getDetails();
      if (!checkListingDraft(details)) return;
      // A price of 5 is saved at once; exactly 0 goes to the question below, whose "Publish" saves
      // these same `details`.
      if (details.inputPrice !== 0) return save(details);
      showMultiOptionAlert({
        message: `${translate("Continue to publish item with ")}${priceText(0)}?`,
        optionsList: [
          { text: translate("Modify"), style: "cancel" },
          { text: translate("Publish"), onPress: () => save(details) },
        ],
      });
    },
  };
}
