/*
 * Renders the description and the additional content as multiline inputs bound to the draft. The
 * counter under the description is computed from the draft itself, so it follows each edit without
 * state of its own.
 */
import { StyleSheet } from "react-native";
import { AppText } from "@/components/AppText";
import { FormTextInput } from "@/components/form/FormTextInput";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import type { EventFormState } from "./useEventForm";

/**
 * Serves both the input's limit and the counter, so the two can't disagree. An event loaded with a
 * description of 260 characters starts out as 260/250.
 */
const LONGEST_DESCRIPTION = 250;

export function EventTextsSection({ form: { draft, change } }: { form: EventFormState }) {
  // Common to both inputs. The length limit is left out because it holds for the description
  // alone.
  const area = { withReset: true, viewStyle: styles.area };
  return (
    <>
      <FormTextInput
        multiline
        props={{
          ...area,
          input: draft.eventDesc,
          placeholder: translate("Event description"),
          maxLength: LONGEST_DESCRIPTION,
        }}
        onChangeText={(eventDesc: string) => change({ eventDesc })}
      />
      <AppText size={11} color={Palette.color.COLOR_WARM_GREY} style={styles.counter}>
        {`${draft.eventDesc.length}/${LONGEST_DESCRIPTION}`}
      </AppText>
      <FormTextInput
        multiline
        props={{ ...area, input: draft.eventContent, placeholder: translate("Additional content") }}
        onChangeText={(eventContent: string) => change({ eventContent })}
      />
    </>
  );
}

const styles = StyleSheet.create({
  area: { height: normalizePixel(110) },
  counter: { alignSelf: "flex-end", marginTop: normalizePixel(4) },
});
