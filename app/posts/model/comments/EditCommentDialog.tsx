import { useState } from "react";
import { type StyleProp, StyleSheet, type ViewStyle } from "react-native";
import { DialogBox } from "@/components/dialogs/DialogBox";
import { FormTextInput } from "@/components/form/FormTextInput";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";

interface EditCommentDialogProps {
  originalComment: string;
  /** True means Cancel, the opposite of the report dialog. The dialog does not close itself. */
  onPressButton(cancelled: boolean, text?: string): void;
  message?: string;
  buttonTitle?: string;
  style?: StyleProp<ViewStyle>;
}

/** For the dialog slot (`setCustomViews`): changes the text of a member's own comment. */
export function EditCommentDialog({ originalComment, onPressButton, ...props }: EditCommentDialogProps) {
  const [text, setText] = useState(originalComment);
  const message = props.message || translate("Edit Comment");
  return (
    <DialogBox
      title={translate("zarnel")}
      message={message}
      style={props.style}
      buttons={[
        { text: translate("Cancel"), onPress: () => onPressButton(true) },
        { text: props.buttonTitle || translate("Update"), onPress: () => onPressButton(false, text) },
      ]}
    >
      <FormTextInput
        multiline
        label={message}
        onChangeText={setText}
        props={{ input: text, viewStyle: styles.field }}
      />
    </DialogBox>
  );
}

const styles = StyleSheet.create({
  field: { height: normalizePixel(150), marginTop: normalizePixel(4) },
});
