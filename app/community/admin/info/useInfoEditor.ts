/*
 * Holds the draft behind the community info form, fills it from the loaded record and saves it.
 * Each load passes through `fillIn`, which keeps the fields the member has changed, while `change`
 * records new edits. `save` stores a newly chosen logo first, because the request carries only the
 * logo's name.
 */
import { useState } from "react";
import { saveCommunity } from "@/community/admin/CommunityRequestBean";
import {
  announceOutcome,
  checkDraftIsComplete,
  draftFields,
  EMPTY_DRAFT,
} from "@/community/admin/communityDraft";
import { storeLogo } from "@/community/admin/storeLogo";
import { useCommunityRecord } from "@/community/admin/useCommunityRecord";
import { useLoadedDraft } from "@/community/admin/useLoadedDraft";
import { useOwnScreen } from "@/components/hooks/useOwnScreen";
import { getMediaURL } from "@/core/files/mediaURL";

export function useInfoEditor(cmntId: number | undefined) {
  const { draft, change, fillIn, onRefresh } = useLoadedDraft(EMPTY_DRAFT);
  const { close } = useOwnScreen();
  const [storedLogo, setStoredLogo] = useState("");
  const { record, state } = useCommunityRecord(
    cmntId,
    // The member's logo choice outlasts a reload, so that what is shown is what gets saved.
    (loaded) => {
      if (loaded.logo) setStoredLogo(loaded.logo);
      fillIn((current) => ({
        ...current,
        cmntTitle: loaded.cmntTitle ?? "",
        cmntDesc: loaded.cmntDesc ?? "",
        searchTag: loaded.searchTag ?? "",
        categories: loaded.categories ?? current.categories,
      }));
    },
    onRefresh,
  );

  async function save() {
    // Without a record the logo's name is unknown, and saving would erase it.
    if (!checkDraftIsComplete(draft) || !record) return;
    // Without a new choice the stored name is sent again. A removed logo gives "", which is saved,
    // and only `undefined`, a failed upload, stops here.
    const logo = draft.logo ? await storeLogo(draft.logo) : storedLogo;
    if (logo === undefined) return;
    const { searchTag, cmntDesc, cmntTitle, categories } = draftFields(draft);
    // The order of these keys is the order in which they are sent, which `writers.test.ts` checks.
    const body = { logo, searchTag, cmntDesc, cmntTitle, cmntId: record.cmntId ?? cmntId, categories };
    if (await saveCommunity(body)) announceOutcome(draft, " info is saved successfully.", close);
  }

  return {
    draft,
    state,
    storedLogoUri: getMediaURL(storedLogo),
    change,
    save,
  };
}
