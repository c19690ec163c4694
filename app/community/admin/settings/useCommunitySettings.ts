/*
 * Holds the switches of one community from loading to saving, along with the right to delete it.
 * Each load fills the switches through `fillIn`, which spares those the member has changed.
 * `saveCommunitySettings` closes the screen when the save succeeds, and `leave` closes it at once
 * or asks first if a switch was touched.
 */
import { useState } from "react";
import { type CommunityRequestBean, saveCommunity } from "@/community/admin/CommunityRequestBean";
import {
  ALL_SWITCHES_ON,
  type CommunitySwitches,
  readSwitches,
  switchFields,
} from "@/community/admin/communitySwitches";
import { isOwnerOf, isSuperUser } from "@/community/admin/managerRights";
import { useCommunityRecord } from "@/community/admin/useCommunityRecord";
import { useLoadedDraft } from "@/community/admin/useLoadedDraft";
import type { CommunityParams } from "@/community/model/CommunityParams";
import { askToDeleteCommunity } from "@/community/model/deleteCommunity";
import { useOwnScreen } from "@/components/hooks/useOwnScreen";
import { askToDiscardChanges } from "@/core/formAlerts";
import { pickFields } from "@/core/pickFields";

/** What is saved, in the order on the wire. */
// biome-ignore format: a table reads better in rows
const SAVED_FIELDS = [
  "privacy", "postApproval", "allowComment", "childCommunity", "allowLike", "chatBot", "postApprovalAdmin",
  "anyoneCanPost", "allowShare", "cmntId", "parentCmntId", "showCoverImage",
] as const;

export function useCommunitySettings({ cmntId, cmntInfo }: CommunityParams) {
  const { draft: switches, change, fillIn, onRefresh } = useLoadedDraft(ALL_SWITCHES_ON);
  const ownScreen = useOwnScreen();
  const [isChanged, setChanged] = useState(false);
  // `isSuperUser` is passed uncalled, so React runs it once for the starting value. A super user
  // may thus delete before the load; an owner has to wait for the record, which carries the role.
  const [mayDelete, setMayDelete] = useState(isSuperUser);
  const { record, state, ...refreshing } = useCommunityRecord(
    cmntId,
    (loaded) => {
      fillIn(() => readSwitches(loaded));
      if (isOwnerOf(loaded) || isSuperUser()) setMayDelete(true);
    },
    onRefresh,
  );

  async function saveCommunitySettings() {
    // Until then the switches are all on, which would make a private community public.
    if (!record) return;
    // `pickFields` reduces the body to `SAVED_FIELDS`.
    const body = { ...switchFields(switches), cmntId, parentCmntId: record.parentCmntId };
    if (await saveCommunity(pickFields<CommunityRequestBean>(body, SAVED_FIELDS))) ownScreen.close();
  }

  return {
    switches,
    state,
    mayDelete,
    refreshing,
    saveCommunitySettings,
    changeSwitches(changed: CommunitySwitches) {
      change(changed);
      setChanged(true);
    },
    leave() {
      const onLeave = () => ownScreen.close();
      // "Save" in the prompt runs the same function as the header's button, so a refused save
      // leaves the screen open there too.
      if (isChanged) askToDiscardChanges({ onSave: saveCommunitySettings, onLeave, untranslated: "Save" });
      else onLeave();
    },
    confirmDeleteCommunity: () =>
      askToDeleteCommunity({ cmntId, cmntTitle: cmntInfo?.cmntTitle }, undefined, isSuperUser()),
  };
}
