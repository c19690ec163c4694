/*
 * Holds the draft of one event and the actions the form offers on it. Edits go through `update`,
 * which notes unsent work before it changes the draft. Saving leads from `createEvent` over the
 * mandatory fields and the question about notifying to `save`, which closes the screen only if the
 * server took the event.
 */
import { useState } from "react";
import { Keyboard } from "react-native";
import { DateTimePicker } from "@/components/dateTime/DateTimePicker";
import { showDialog } from "@/components/dialogs/showDialog";
import { useOwnScreen } from "@/components/hooks/useOwnScreen";
import { useUnsentWork } from "@/components/hooks/useUnsentWork";
import { showMultiOptionAlert } from "@/core/alerts";
import { translate } from "@/core/i18n/translate";
import { openImagePicker } from "@/core/media/pickMedia";
import type { EventBean } from "@/events/EventBean";
import { draftOf, type EventDraft } from "./EventDraft";
import { callCreateEventAPI, checkEventDraft } from "./saveEvent";

export interface EventFormSource {
  /** Absent for a new event. */
  event?: EventBean;
  cmntId?: number;
}

export type EventFormState = ReturnType<typeof useEventForm>;

function pickTime(minimumDate: Date, onPicked: (date: Date) => void) {
  // Uses `close` before its declaration in the text, which works because a date is picked only
  // after `showDialog` has returned.
  function onDateSelected(date: Date) {
    close();
    onPicked(date);
  }
  Keyboard.dismiss();
  const close = showDialog(<DateTimePicker minimumDate={minimumDate} onDateSelected={onDateSelected} />);
}

export function useEventForm({ event, cmntId }: EventFormSource) {
  const [draft, setDraft] = useState(() => draftOf(event));
  const noteWork = useUnsentWork();
  const ownScreen = useOwnScreen();

  // Takes a function of the current draft, so that several edits before the next render build on
  // one another.
  function update(next: (now: EventDraft) => EventDraft) {
    noteWork();
    setDraft(next);
  }
  const change = (fields: Partial<EventDraft>) => update((now) => ({ ...now, ...fields }));

  // Sends the draft of the render in which `createEvent` was called.
  async function save(pushFlag: boolean) {
    const isSaved = await callCreateEventAPI(draft, { cmntId, eventId: event?.eventId }, pushFlag);
    if (isSaved) ownScreen.close();
  }

  return {
    draft,
    change,
    // Clears the end, since the old one could now lie before the new start.
    pickStart: () => pickTime(new Date(), (startTime) => change({ startTime, endTime: undefined })),
    pickEnd() {
      const { startTime } = draft;
      // An end before the start is dropped without a change; one equal to it is accepted.
      if (startTime) pickTime(startTime, (endTime) => endTime >= startTime && change({ endTime }));
    },
    async handleAddPhoto() {
      const sources = { camera: true, photo: true };
      const photo = await openImagePicker({ title: translate("Add Photos"), sources, edit: true });
      // Appends to the photos of that moment, as the draft may have changed while the picker was
      // open. Without a photo, no unsent work is noted.
      if (photo) update((now) => ({ ...now, photos: [...now.photos, photo] }));
    },
    createEvent() {
      Keyboard.dismiss();
      if (!checkEventDraft(draft)) return;
      showMultiOptionAlert({
        message: "Send push notification to all followers?",
        optionsList: [
          { text: "No", onPress: () => save(false) },
          { text: "Yes", onPress: () => save(true) },
          { text: translate("Cancel"), style: "cancel" },
        ],
      });
    },
  };
}
