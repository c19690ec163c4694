/*
 * Holds the notification switches of a member's communities. Loaded rows and the member's edits
 * are separate states, joined only when `isOn` is asked. Saving sends the edits alone, through
 * `useSaveAndLeave`.
 */
import { useCallback, useState } from "react";
import { CommunityRoleType } from "@/community/model/standing";
import { usePagedList } from "@/components/lists/usePagedList";
import {
  type CommunityNotificationSetting,
  fetchNotificationSettings,
  saveNotificationSettings,
} from "./api";
import { useSaveAndLeave } from "./useSaveAndLeave";

export function useNotificationSettings() {
  const list = usePagedList(fetchNotificationSettings, {
    keyOf: ({ cmntId }) => cmntId,
    reloadOnFocus: true,
  });
  // Kept apart from the loaded rows, in the order first touched, so that a reload cannot hide them.
  const [edits, setEdits] = useState<ReadonlyMap<number, boolean>>(new Map());
  // `??` lets an edit to false win over a loaded true, which `||` would not.
  const isOn = ({ cmntId, isEnabled }: CommunityNotificationSetting) => edits.get(cmntId) ?? isEnabled;
  // Builds a new map each time, so that `useSaveAndLeave` can tell by identity that more was
  // changed during a save. Switching a setting back keeps its entry, which still counts as a
  // change.
  const switchTo = useCallback(
    (isEnabled: boolean, settings: readonly CommunityNotificationSetting[]) =>
      setEdits(
        (current) => new Map([...current, ...settings.map(({ cmntId }) => [cmntId, isEnabled] as const)]),
      ),
    [],
  );

  return {
    list,
    owned: list.rows.filter(({ role }) => role === CommunityRoleType.OWNER),
    followed: list.rows.filter(({ role }) => role !== CommunityRoleType.OWNER),
    isOn,
    switchTo,
    ...useSaveAndLeave(
      edits.size > 0 ? edits : undefined,
      async (changed = edits) => (await saveNotificationSettings(changed)) !== undefined,
    ),
  };
}
