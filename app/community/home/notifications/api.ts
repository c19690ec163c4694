/*
 * Fetches notifications and marks them read through one and the same server operation, where the
 * body decides which of the two happens. Both marking functions emit an event afterwards so that
 * listeners can update their unread state. The declarations add the operation and the event to the
 * app's typed maps.
 */
import { mapNotificationBean, type NotificationBean } from "@/chat/engine/notifications/NotificationBean";
import { showAlert } from "@/core/alerts";
import { Constant } from "@/core/Constant";
import { eventBus } from "@/core/eventBus";
import { asList, readList, type ServerList, type ServerNumber } from "@/core/json";
import type { Nullable } from "@/core/pickFields";
import { number } from "@/core/readFields";
import { fillInitiator } from "@/core/text/initiatorPlaceholder";
import { WebServiceURL } from "@/core/WebServiceURL";
import { checkValidResponse } from "@/core/webService/checkValidResponse";
import { request } from "@/core/webService/request";
import { requestForScreen } from "@/core/webService/requestForScreen";

declare module "@/core/webService/operations" {
  interface Operations {
    getMyNotification: {
      /**
       * A startIdx asks for a page, of one community if cmntId is given; an id marks that one
       * record.
       */
      body: { startIdx: number; cmntId?: number } | { id: number | string };
      answer: { notification?: ServerList<Nullable<NotificationBean>>; totalPages?: ServerNumber };
    };
  }
}

declare module "@/core/eventBus" {
  interface AppEvents {
    UPDATE_UNREAD_NOTIFICATION: undefined;
  }
}

/** `list` is absent past the last page. Gives nothing on a failure; a refusal has been alerted. */
export async function fetchNotificationPage(startIdx: number, cmntId?: number) {
  const answer = await requestForScreen(WebServiceURL.GET_MY_NOTIFICATION, { startIdx, cmntId });
  // A missing list stays undefined instead of turning into an empty one, because callers read its
  // absence as the end of the paging.
  return (
    answer && {
      list: readList(answer.notification)?.map(mapNotificationBean),
      totalPages: number(answer.totalPages),
    }
  );
}

export async function markNotificationRead({ id }: NotificationBean): Promise<void> {
  await request(WebServiceURL.GET_MY_NOTIFICATION, { id: id ?? "" });
  // Emitted once the request has come back, without looking at what it answered.
  eventBus.emit(Constant.UPDATE_UNREAD_NOTIFICATION);
}

/** Marks an announcement read and alerts its text. */
export async function markGeneralNotificationRead(id: number | string = ""): Promise<void> {
  const answer = await request(WebServiceURL.GET_MY_NOTIFICATION, { id });
  if (!answer) return;
  // Comes before the validity check, so an answer that fails the check still triggers the update;
  // no answer at all does not.
  eventBus.emit(Constant.UPDATE_UNREAD_NOTIFICATION);
  if (!checkValidResponse(answer)) return;
  // Each returned record gets its own alert, with the initiator's name filled into its text.
  for (const { message, displayName } of asList(answer.notification))
    showAlert(fillInitiator(message ?? "", displayName ?? ""));
}
