import { useRef } from "react";
import { HeaderTextButton } from "@/components/buttons/HeaderTextButton";
import { AboveKeyboard } from "@/components/frames/AboveKeyboard";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { translate } from "@/core/i18n/translate";
import { NavigationService } from "@/navigation/NavigationService";
import type { ScreenProps } from "@/navigation/routeParams";
import { EventForm, type EventFormHandle } from "./EventForm";
import { useEventToEdit } from "./useEventToEdit";

export function EditEvent({ route }: ScreenProps<"EditEvent">) {
  const { cmntId, eventId } = route.params;
  const event = useEventToEdit(eventId);
  const form = useRef<EventFormHandle>(null);
  return (
    <AboveKeyboard>
      <ScreenContainer
        edgeToEdge
        headerTitle={translate(eventId ? "Modify Event" : "Create New Event")}
        goBack={NavigationService.goBack}
        rightContent={
          <HeaderTextButton
            title={translate(event?.eventId ? "Save" : "Create")}
            onPress={() => form.current?.createEvent()}
          />
        }
      >
        <EventForm
          key={eventId}
          ref={form}
          event={event}
          cmntId={cmntId}
          awaitsEvent={Boolean(eventId) && !event?.eventId}
        />
      </ScreenContainer>
    </AboveKeyboard>
  );
}
