import { useState } from "react";
import { StyleSheet } from "react-native";
import { DialogBox } from "@/components/dialogs/DialogBox";
import { FormTextInput } from "@/components/form/FormTextInput";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";

interface EditCommentDialogProps {
  originalComment: string;
  /** True means Cancel, the opposite of the report dialog. The dialog does not close itself. */
  onPressButton(cancelled: boolean, text?: string): void;
}

/** For the dialog slot (`setCustomViews`): changes the text of a member's own comment. */
export function EditCommentDialog({ originalComment, onPressButton }: EditCommentDialogProps) {
  const [text, setText] = useState(originalComment);
  const message = translate("Edit Comment");
  return (
    <DialogBox
      title={translate("zarnel")}
      message={message}
      buttons={[
        { text: translate("Cancel"), onPress: () => onPressButton(true) },
        { text: translate("Update"), onPress: () => onPressButton(false, text) },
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
