/*
 * Holds the state of the screen on which notifications are selected and deleted: the tab, the
 * paged list and the selection. The list's loader also drives the selection, clearing it on page 1
 * and keeping the chosen ids on later pages. Deleting therefore only has to refresh the list, and
 * the selection empties on the way.
 */
import { useCallback, useRef, useState } from "react";
import type { NotificationBean } from "@/chat/engine/notifications/NotificationBean";
import { fetchNotificationPage } from "@/community/home/notifications/api";
import { useIsMounted } from "@/components/hooks/useIsMounted";
import { openEndedPage } from "@/components/lists/Page";
import { usePagedList } from "@/components/lists/usePagedList";
import { WebServiceURL } from "@/core/WebServiceURL";
import { requestUnderOverlay } from "@/core/webService/checkedRequest";
import type { WebServiceResponse } from "@/core/webService/WebServiceResponse";
import type { RouteParams } from "@/navigation/routeParams";
import type { NotificationTab } from "./NotificationTabs";

type RecordId = NotificationBean["id"];

declare module "@/core/webService/operations" {
  interface Operations {
    deleteMyNotification: { body: { ids: readonly RecordId[] }; answer: WebServiceResponse };
  }
}

interface Selection {
  /** In the order in which they were chosen. */
  ids: readonly RecordId[];
  /** The left control offers "Deselect All". A further page turns it back, as it brings more to select. */
  anySelected: boolean;
  deleteDisabled: boolean;
}

/**
 * Derives both flags from the ids unless told otherwise: [] gives anySelected false and
 * deleteDisabled true, and [4] gives the reverse.
 */
const selectionOf = (ids: readonly RecordId[], isActive = ids.length > 0): Selection => ({
  ids,
  anySelected: isActive,
  deleteDisabled: !isActive,
});
const NOTHING = selectionOf([]);

export function useManageNotifications(params: RouteParams["ManageMainNotification"]) {
  const { initialCommunityNotification: handedOver, isFromCommunityNotification, communityId } = params ?? {};
  const communityOnly = isFromCommunityNotification === true;
  const isMounted = useIsMounted();
  const [tab, setTab] = useState<NotificationTab>("Community");
  const [selection, setSelection] = useState(NOTHING);
  const [totalPages, setTotalPages] = useState(handedOver?.totalPages);

  // The opener's records stand in for the first request.
  const unused = useRef(handedOver);
  const list = usePagedList<NotificationBean>(
    async (page) => {
      // The ref is emptied on the first call, before the check, so the opener's records are used
      // at most once and a later refresh of page 1 reaches the server. An empty opening list falls
      // through to the request.
      const opening = unused.current;
      unused.current = undefined;
      if (opening?.list.length) return { rows: opening.list, next: opening.nextPage };

      // Page 1 replaces the rows, so the ids chosen from them go too. A later page only adds rows:
      // with [2, 1] chosen, both ids stay and can still be deleted, while the left control offers
      // to select all again.
      setSelection((held) => (page === 1 ? NOTHING : { ...held, anySelected: false }));
      const answer = await fetchNotificationPage(page, communityOnly ? communityId : undefined);
      // An answer without a list leaves the last known total in place.
      if (answer?.list) setTotalPages(answer.totalPages);
      return openEndedPage(answer, page);
    },
    { keyOf: ({ id }) => id, firstPage: 1, reloadOnFocus: true },
  );

  // Works from the state given to the updater, so the callback never changes and several toggles
  // in one batch all count. From [2], toggling 1 gives [2, 1], and toggling 2 after that gives
  // [1].
  const toggleNotificationSelection = useCallback(({ id }: NotificationBean) => {
    setSelection(({ ids }) =>
      selectionOf(ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id]),
    );
  }, []);

  return {
    ...selection,
    communityOnly,
    tab,
    list,
    totalPages,
    toggleNotificationSelection,
    // The ids belong to the tab being left, so they are dropped with it.
    changeTab(next: NotificationTab) {
      setTab(next);
      setSelection(NOTHING);
    },
    // Acts as a switch: when anySelected is set it clears everything, and otherwise it takes the
    // id of each loaded row. Pages not yet loaded are not included, and "Market" has no rows to
    // give.
    selectAllNotifications() {
      const rows = tab === "Community" ? list.rows : [];
      setSelection(
        selection.anySelected
          ? NOTHING
          : selectionOf(
              rows.map(({ id }) => id),
              true,
            ),
      );
    },
    async deleteNotifications() {
      const { ids } = selection;
      // Select-all turns deletion on even when there are no rows, so the empty case has to be
      // stopped here.
      if (ids.length === 0) return;
      const answer = await requestUnderOverlay(WebServiceURL.DELETE_MY_NOTIFICATION, { ids });
      // The refresh asks for page 1, and that clears the selection. Without an answer the
      // selection stays as it was, and after unmounting nothing is reloaded.
      if (answer && isMounted()) await list.refresh();
    },
  };
}
