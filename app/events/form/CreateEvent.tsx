/*
 * Builds the screen for creating or changing an event from a community picker and EventForm.
 * HOCCmntSelectionScreen wraps the form and supplies the chosen community and the way back to the
 * list; the remaining props pass through it from CreateEvent. The header button sits outside the
 * form, so it submits through a ref handle.
 */
import { type Ref, useRef } from "react";
import { HeaderTextButton } from "@/components/buttons/HeaderTextButton";
import {
  type ChosenCommunityProps,
  HOCCmntSelectionScreen,
} from "@/components/communityPicker/HOCCmntSelectionScreen";
import { AboveKeyboard } from "@/components/frames/AboveKeyboard";
import { translate } from "@/core/i18n/translate";
import { NavigationService } from "@/navigation/NavigationService";
import type { ScreenProps } from "@/navigation/routeParams";
import { EventForm, type EventFormHandle } from "./EventForm";
import type { EventFormSource } from "./useEventForm";

interface FormStepProps extends ChosenCommunityProps, EventFormSource {
  /**
   * Travels through the picker as a plain prop and becomes a `ref` only on EventForm.
   */
  formRef: Ref<EventFormHandle>;
}

/**
 * Made once, outside the component: a new component type on each render would make React discard
 * the picker and the form with what was typed.
 */
const TwoSteps = HOCCmntSelectionScreen<Omit<FormStepProps, keyof ChosenCommunityProps>>(
  (props: FormStepProps) => (
    <EventForm
      ref={props.formRef}
      event={props.event}
      cmntId={props.selectedCommunity.cmntId ?? props.cmntId}
      community={props.selectedCommunity}
      communityBack={props.backToCommunityList}
    />
  ),
);

/** The member picks a community, and then fills in the form. */
export function CreateEvent({ route }: ScreenProps<"CreateEvent">) {
  const { cmntId, event } = route.params ?? {};
  // Null while no form is mounted, when a press on the header button does nothing.
  const form = useRef<EventFormHandle>(null);
  // An event passed without an id still counts as new and gets the "Create" wording.
  const exists = Boolean(event?.eventId);
  return (
    <AboveKeyboard>
      <TwoSteps
        searchMode="E"
        parentCmntId={cmntId}
        communitySearchPlaceholder={translate("Search a community to create under...")}
        headerTitle={translate(exists ? "Modify Event" : "Create New Event")}
        headerRightContent={
          <HeaderTextButton
            title={translate(exists ? "Save" : "Create")}
            onPress={() => form.current?.createEvent()}
          />
        }
        headerBackAction={NavigationService.goBack}
        formRef={form}
        event={event}
        cmntId={cmntId}
      />
    </AboveKeyboard>
  );
}
