/*
 * Renders the title, venue, times and web address of an event as controlled inputs. Each shows its
 * value from the draft it is given and reports an edit through `change` with just its own field,
 * so no form data is stored here. The time rows open pickers instead of taking text.
 */
import { Image } from "expo-image";
import { StyleSheet } from "react-native";
import { IconButton } from "@/components/buttons/IconButton";
import { FieldButton } from "@/components/form/FieldButton";
import { FormTextInput } from "@/components/form/FormTextInput";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { DATE_TIME_FORMAT, formatDate } from "@/core/dates/dateFormat";
import { translate } from "@/core/i18n/translate";
import { AppImages } from "@/core/look/AppImages";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import type { EventFormState } from "./useEventForm";

/**
 * Translates before adding the asterisk, so the lookup key stays free of it. The mark is only a
 * hint to the member; what is really required is decided in `checkEventDraft`.
 */
const mandatory = (label: string) => `${translate(label)}*`;
/**
 * Expects a text that is already translated, as it is used unchanged for both header and
 * placeholder.
 */
const named = (name: string) => ({ header: name, placeholder: name });

/**
 * The end row waits for a start because `pickEnd` does nothing without one. Picking another start
 * clears the end, so that row then stands empty again.
 */
export function EventBasicsSection({ form }: { form: EventFormState }) {
  const { draft, change } = form;
  const themeColor = useThemeColor();
  // Sits inside the title input, but what it adds goes to `draft.photos`, which the gallery
  // further down the form shows.
  const addPhoto = (
    <IconButton
      icon="camera"
      label={translate("Add Photos")}
      size={20}
      color={Palette.color.COLOR_WHITE}
      onPress={form.handleAddPhoto}
      style={[styles.addPhoto, { backgroundColor: themeColor }]}
    />
  );

  return (
    <>
      <FormTextInput
        props={{
          ...named(mandatory("Event title")),
          input: draft.eventTitle,
          withReset: true,
          leftView: addPhoto,
        }}
        onChangeText={(eventTitle: string) => change({ eventTitle })}
      />
      <FormTextInput
        props={{
          ...named(mandatory("Event venue")),
          input: draft.eventVenue,
          leftView: <Mark name="location_normal" />,
        }}
        onChangeText={(eventVenue: string) => change({ eventVenue })}
      />
      <TimeRow label={mandatory("Start date & time")} time={draft.startTime} onPress={form.pickStart} />
      {draft.startTime && (
        <TimeRow label={mandatory("End date & time")} time={draft.endTime} onPress={form.pickEnd} />
      )}
      <FormTextInput
        props={{
          ...named(translate("Event URL")),
          input: draft.eventURL,
          leftView: <Mark name="ic_web_url" />,
        }}
        autoCorrect={false}
        onChangeText={(eventURL: string) => change({ eventURL })}
      />
    </>
  );
}

const Mark = ({ name }: { name: "location_normal" | "time_normal" | "ic_web_url" }) => (
  <Image alt="" source={AppImages[name].img} contentFit="contain" style={styles.mark} />
);

/**
 * Without a time, `value` stays undefined and `formatDate` is not called.
 */
const TimeRow = ({ label, time, onPress }: { label: string; time?: Date; onPress(): void }) => (
  <FieldButton
    caption={label}
    value={time && formatDate(time, DATE_TIME_FORMAT.DATE_TIME_FORMAT_TYPE_2)}
    leftView={<Mark name="time_normal" />}
    onPress={onPress}
  />
);

const styles = StyleSheet.create({
  addPhoto: {
    alignItems: "center",
    justifyContent: "center",
    width: normalizePixel(34),
    height: normalizePixel(34),
    marginStart: normalizePixel(-7),
    marginEnd: normalizePixel(9),
    borderRadius: normalizePixel(8),
  },
  mark: { width: normalizePixel(20), height: normalizePixel(20), marginEnd: normalizePixel(16) },
});
