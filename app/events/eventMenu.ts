/*
 * Opens the action sheet of one event. Sharing is offered to everyone, while editing and deleting
 * are added when isOwnerOrAdmin accepts the member's role. Editing is left to the caller's onEdit,
 * but deletion is carried out here, after a question.
 */
import { isOwnerOrAdmin } from "@/community/model/standing";
import { showActionSheet } from "@/core/actionSheet";
import { showMultiOptionAlert } from "@/core/alerts";
import { Constant } from "@/core/Constant";
import { translate } from "@/core/i18n/translate";
import { shareOwnLink } from "@/core/links/shareOwnLink";
import { deleteEvent } from "./api";
import type { EventBean, EventId } from "./EventBean";

interface EventMenu {
  onEdit(): void;
  /** Only when the server has deleted the event. */
  onDeleted?(): void;
}

function askToDelete(eventId: EventId, onDeleted: EventMenu["onDeleted"]) {
  showMultiOptionAlert({
    message: "Do you really want to delete this event?",
    optionsList: [
      { text: "Cancel", style: "cancel" },
      {
        text: translate("Delete"),
        async onPress() {
          // A falsy result skips the callback. It is optional, and the details screen passes none.
          if (await deleteEvent(eventId)) onDeleted?.();
        },
      },
    ],
  });
}

/**
 * The id is passed on as the caller spelled it, both to the deletion and to the shared link.
 */
export function showEventMenu({ eventId, communityRole }: EventBean, { onEdit, onDeleted }: EventMenu) {
  const forManagers = [
    { text: translate("Edit Event"), onPress: onEdit },
    { text: translate("Delete Event"), destructive: true, onPress: () => askToDelete(eventId, onDeleted) },
  ];
  const share = {
    text: translate("Share Event"),
    onPress: () => shareOwnLink(Constant.ZR_CUSTOM_URL.eventDetailsIdentifier, eventId),
  };
  showActionSheet({ options: isOwnerOrAdmin(communityRole) ? [...forManagers, share] : [share] });
}
