/*
 * Lays out the whole event form around one state object from `useEventForm`. The sections, the
 * gallery and the switches read the draft from it and write through its `change`, so they all edit
 * the same draft. Submitting starts outside, where the parent calls `createEvent` through the ref.
 */
import { type Ref, useImperativeHandle } from "react";
import { StyleSheet, View } from "react-native";
import { CommonStyles } from "@/components/CommonStyles";
import type { PostCreationCommunity } from "@/components/communityPicker/api";
import { FormPhotoGallery } from "@/components/form/FormPhotoGallery";
import { FormScrollView } from "@/components/form/FormScrollView";
import { SwitchRow } from "@/components/form/SwitchRow";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { communityPath } from "@/posts/composer/PostTarget";
import { PostUnder } from "@/posts/composer/PostUnder";
import { EventBasicsSection } from "./EventBasicsSection";
import { EventTextsSection } from "./EventTextsSection";
import { type EventFormSource, type EventFormState, useEventForm } from "./useEventForm";

/**
 * Draft field and label of each switch, in the order shown. `as const` keeps the names literal, so
 * that `draft[name]` is typed as a boolean.
 */
const SWITCHES = [
  ["allowComments", "Allow comments"],
  ["nonMemberCanView", "Non-member can view"],
  ["rsvpRequired", "RSVP"],
  ["qrAttendRequired", "QR Attendance"],
] as const;

export type EventFormHandle = Pick<EventFormState, "createEvent">;

interface EventFormProps extends EventFormSource {
  ref: Ref<EventFormHandle>;
  /** The community just picked for a new event. */
  community?: PostCreationCommunity;
  communityBack?(): void;
}

/** Every field of an event, filled from `event` when that has come. Its screen's header button saves it. */
export function EventForm({ ref, community, communityBack, ...source }: EventFormProps) {
  // The draft is taken from `event` on the first render only, so an event to edit must be there
  // before this mounts. A later one would not refill the fields.
  const form = useEventForm(source);
  // Has no dependency list, so the handle is renewed after each render. With a fixed one,
  // `createEvent` would keep checking and sending the draft of an earlier render.
  useImperativeHandle(ref, () => form);
  const { draft, change } = form;
  const path = community && communityPath(community);

  return (
    <FormScrollView>
      {community && path ? <PostUnder community={community} communityBack={communityBack} /> : null}
      <View style={styles.fields}>
        <EventBasicsSection form={form} />
        <FormPhotoGallery photos={draft.photos} onChange={(photos) => change({ photos })} />
        <EventTextsSection form={form} />
        <View style={[CommonStyles.lineSeparator, styles.divider]} />
        {SWITCHES.map(([name, title]) => (
          <SwitchRow
            key={name}
            title={translate(title)}
            value={draft[name]}
            onChange={(isOn) => change({ [name]: isOn })}
          />
        ))}
      </View>
    </FormScrollView>
  );
}

const inset = normalizePixel(15);
const styles = StyleSheet.create({
  fields: { paddingHorizontal: inset, paddingBottom: inset * 2 },
  divider: { marginTop: normalizePixel(20), marginBottom: normalizePixel(6) },
});
