/*
 * Feeds a notification list, of the whole account or one community, from numbered pages and
 * handles taps on its rows. A tap first changes the loaded row and then hands the record to the
 * router, which deals with the server.
 */
import { useCallback, useState } from "react";
import { cancelAllLocalPushNotification } from "@/chat/engine/notifications/localNotifications";
import type { NotificationBean } from "@/chat/engine/notifications/NotificationBean";
import { useOnFocus } from "@/components/hooks/useOnFocus";
import { openEndedPage } from "@/components/lists/Page";
import { usePagedList } from "@/components/lists/usePagedList";
import { fetchNotificationPage } from "./api";
import { type NotificationListName, openNotification } from "./openNotification";

/** What a list has loaded, as the "Manage" screen takes it over. */
export interface NotificationPage {
  list: readonly NotificationBean[];
  nextPage?: number;
  totalPages?: number;
}

/** The user's notifications, or those of one community, loaded afresh on every focus. */
export function useNotificationList(from: NotificationListName, cmntId?: number) {
  const [totalPages, setTotalPages] = useState<number>();
  // Pages count from 1, and that number is what the request sends as startIdx.
  const list = usePagedList<NotificationBean>(
    async (page) => {
      const answer = await fetchNotificationPage(page, cmntId);
      // An answer past the last page has no list, so the page count seen before it is kept.
      if (answer?.list) setTotalPages(answer.totalPages);
      return openEndedPage(answer, page);
    },
    { keyOf: ({ id }) => `CMNTNOTIFICATIONLIST_${id}`, firstPage: 1, reloadOnFocus: true },
  );
  useOnFocus(cancelAllLocalPushNotification);

  const { setRows } = list;
  const open = useCallback(
    (record: NotificationBean) => {
      // Done for any category, even those the server is not told about. Other rows keep their
      // identity, so memoised rows need not redraw.
      setRows((rows) => rows.map((row) => (row.id === record.id ? { ...row, read: "1" } : row)));
      openNotification(record, from);
    },
    [setRows, from],
  );

  const loaded: NotificationPage = { list: list.rows, nextPage: list.next, totalPages };
  return { list, loaded, open };
}
