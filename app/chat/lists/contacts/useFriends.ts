/*
 * Supplies a contact list with the friends stored on the device, once contacts may be read and a
 * first sync has ended. On focus, setUp either alerts about the missing permission, loads at once,
 * or waits. A wait ends in load, through the sync's end event or a time limit. When the app
 * becomes active again, syncIfNewlyPermitted may start a sync through the event bus. Both paths
 * share the stored USER_CONTACT_PERMISSION, which tells a new permission from an old one.
 */
import { useCallback, useEffect, useState } from "react";
import type { FriendRow } from "@/chat/database/contacts/ContactBean";
import { getContactV2 } from "@/chat/database/contacts/contactStore";
import {
  contactPermissionChecking,
  showContactDeniedAlert,
} from "@/chat/database/phoneBook/contactPermissions";
import { REPLY_TIMEOUT_MS } from "@/chat/engine/socket/replyTimer";
import { useOnFocus } from "@/components/hooks/useOnFocus";
import { showAlert } from "@/core/alerts";
import { Constant } from "@/core/Constant";
import { inBackground, writeLog } from "@/core/debugLog";
import { eventBus, useAppEvent } from "@/core/eventBus";
import { translate } from "@/core/i18n/translate";
import { getAsyncStorageData, storeAsyncStorageData } from "@/core/storage";
import { appState } from "@/platform/appState";

const log = (step: number, value: unknown) => writeLog(`ZRPRIVATECHATCONTACTLIST -${step}:${value}`);

/** The member may come back from the phone's settings with the permission given. */
async function syncIfNewlyPermitted(): Promise<void> {
  // Read before it is overwritten below: a stored false with the permission now given means that
  // it is new, while a stored true ends without another sync.
  const wasPermitted = await getAsyncStorageData(Constant.USER_CONTACT_PERMISSION);
  log(5, wasPermitted);
  if (!(await contactPermissionChecking())) return showContactDeniedAlert();
  log(6, true);
  if (wasPermitted) return;
  // Stored before the sync is started, so that the next return to the app finds true and does not
  // start a second one.
  await storeAsyncStorageData(Constant.USER_CONTACT_PERMISSION, true);
  showAlert(translate("Please wait for a while. Syncing your contact list."));
  eventBus.emit(Constant.ADDRESS_BOOK_SYNC);
}

/** The member's friends. There are none until the phone book may be read and its first sync has ended. */
export function useFriends(leftOutId?: string) {
  // Undefined means not loaded yet, an empty array means loaded without a friend.
  const [friends, setFriends] = useState<FriendRow[]>();
  const [isSyncing, setSyncing] = useState(false);
  const [isRefreshing, setRefreshing] = useState(false);

  const load = useCallback(async () => {
    setFriends((await getContactV2(leftOutId ? [leftOutId] : [])) ?? []);
    setSyncing(false);
    setRefreshing(false);
  }, [leftOutId]);

  const setUp = useCallback(async () => {
    const isSynced = await getAsyncStorageData(Constant.USER_DONE_INITIALIZE);
    log(2, isSynced);
    const isPermitted = await contactPermissionChecking();
    log(3, isPermitted);
    // Storing a refusal matters too: it is what lets syncIfNewlyPermitted notice a later change of
    // mind.
    await storeAsyncStorageData(Constant.USER_CONTACT_PERMISSION, isPermitted);
    if (!isPermitted) showContactDeniedAlert();
    else if (isSynced) await load();
    else setSyncing(true);
  }, [load]);
  useOnFocus(useCallback(() => inBackground("contact list", setUp), [setUp]));

  // The sync waits for the chat server however long that takes. The list does not.
  useEffect(() => {
    if (!isSyncing) return;
    // When the limit passes first, load shows what is stored so far. The end event still loads
    // again afterwards.
    const limit = setTimeout(load, REPLY_TIMEOUT_MS);
    return () => clearTimeout(limit);
  }, [isSyncing, load]);

  useEffect(
    () =>
      appState.onChange((state) => state === "active" && inBackground("contact list", syncIfNewlyPermitted)),
    [],
  );

  useAppEvent(Constant.GENERAL_EVENT_EMIT.ON_DONE_SYNC_CONTACT, (succeeded) => {
    log(1, succeeded);
    if (!succeeded) showAlert(translate("Encounter error, please try again later."));
    void load();
  });

  function refresh() {
    setRefreshing(true);
    void load();
  }
  // An empty array is truthy, so a list that has loaded, even with no friends, no longer counts as
  // syncing.
  return { friends, isSyncing: isSyncing && !friends, isRefreshing, refresh };
}
