/*
 * Loads one event by the id in the route and hands it to the shared form. The state from
 * `useRecord` drives both the header and the gate: Save is offered only once there is a record,
 * and the form is rendered from that same record. Saving itself belongs to the form, which the
 * header button reaches through a ref.
 */
import { useCallback, useRef } from "react";
import { HeaderTextButton } from "@/components/buttons/HeaderTextButton";
import { AboveKeyboard } from "@/components/frames/AboveKeyboard";
import { PageSpinner } from "@/components/frames/PageSpinner";
import { RecordGate } from "@/components/frames/RecordGate";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { never, useRecord } from "@/components/hooks/useRecord";
import { translate } from "@/core/i18n/translate";
import { getEventToEdit } from "@/events/api";
import { NavigationService } from "@/navigation/NavigationService";
import type { ScreenProps } from "@/navigation/routeParams";
import { EventForm, type EventFormHandle } from "./EventForm";

export function EditEvent({ route }: ScreenProps<"EditEvent">) {
  const { cmntId, eventId } = route.params;
  // Memoized on the id, so that a re-render passes `useRecord` the same function as before.
  const load = useCallback(() => getEventToEdit(eventId ?? ""), [eventId]);
  // What the member types must not be replaced by a later answer.
  const state = useRecord(load, { changedAt: never });
  // Null until the form has mounted, hence the optional call in the header button.
  const form = useRef<EventFormHandle>(null);
  return (
    <AboveKeyboard>
      <ScreenContainer
        edgeToEdge
        headerTitle={translate("Modify Event")}
        goBack={NavigationService.goBack}
        rightContent={
          state.record && (
            <HeaderTextButton title={translate("Save")} onPress={() => form.current?.createEvent()} />
          )
        }
      >
        <RecordGate
          state={state}
          skeleton={<PageSpinner />}
          gone={translate("This event is no longer available.")}
        >
          {(event) => <EventForm ref={form} event={event} cmntId={cmntId} />}
        </RecordGate>
      </ScreenContainer>
    </AboveKeyboard>
  );
}
