/*
 * Asks for a free-text reason in a DialogBox with a Cancel and a confirm button. The two exported
 * dialogs differ only in their default texts and share one inner component, which keeps the typed
 * reason in state. Both buttons report through `onPressButton`, and the caller decides what
 * happens next.
 */
import { useState } from "react";
import { type StyleProp, StyleSheet, type ViewStyle } from "react-native";
import { FormTextInput } from "@/components/form/FormTextInput";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { DialogBox } from "./DialogBox";

export interface ReasonDialogProps {
  /** The reason comes as typed, possibly empty. The dialog neither checks it nor closes itself. */
  onPressButton(confirmed: boolean, reason?: string): void;
  message?: string;
  placeholderMessage?: string;
  buttonTitle?: string;
  style?: StyleProp<ViewStyle>;
}

/**
 * Required, so that each exported dialog must supply a fallback for every text a caller may leave
 * out.
 */
type DefaultTexts = Required<Pick<ReasonDialogProps, "message" | "placeholderMessage" | "buttonTitle">>;

/**
 * Texts fall back with `||`, so an empty string from the caller gives the default just as
 * undefined does.
 */
function ReasonDialog({ defaults, onPressButton, ...props }: ReasonDialogProps & { defaults: DefaultTexts }) {
  // Lives as long as the dialog is mounted, so the text survives a confirm that the caller turns
  // down.
  const [reason, setReason] = useState("");
  return (
    <DialogBox
      title={translate("zarnel")}
      message={props.message || defaults.message}
      style={props.style}
      buttons={[
        { text: translate("Cancel"), onPress: () => onPressButton(false) },
        { text: props.buttonTitle || defaults.buttonTitle, onPress: () => onPressButton(true, reason) },
      ]}
    >
      <FormTextInput
        multiline
        onChangeText={setReason}
        props={{
          input: reason,
          placeholder: props.placeholderMessage || defaults.placeholderMessage,
          withReset: true,
          viewStyle: styles.field,
        }}
      />
    </DialogBox>
  );
}

export function DeleteReasonDialog(props: ReasonDialogProps) {
  // Built during render, so `translate` runs at each render and not once when the module loads.
  const defaults = {
    message: translate("Please provide more details"),
    placeholderMessage: translate("Reason delete"),
    buttonTitle: translate("Delete"),
  };
  return <ReasonDialog {...props} defaults={defaults} />;
}

export function ReportToAdminsDialog(props: ReasonDialogProps) {
  const defaults = {
    message: translate("Report Comment to Admins"),
    placeholderMessage: translate(
      "Let the admins know what's wrong with this comment. No one else will know your identity in this report.",
    ),
    buttonTitle: translate("Send to Admins"),
  };
  return <ReasonDialog {...props} defaults={defaults} />;
}

/**
 * Replaces the form field's one-line height to give the multiline text room.
 */
const styles = StyleSheet.create({
  field: { height: normalizePixel(150), marginTop: normalizePixel(4), borderRadius: 0 },
});
