/*
 * Offers the two answers to a waiting community and turns each into a `Verdict` for the caller.
 * Approval is sent directly, while rejection first asks for a reason in a dialog.
 */
import { StyleSheet, View } from "react-native";
import { ThemedButton } from "@/components/buttons/ThemedButton";
import { askForReason } from "@/components/dialogs/askForReason";
import { DeleteReasonDialog } from "@/components/dialogs/ReasonDialog";
import { useOneAtATime } from "@/components/hooks/useOneAtATime";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import type { Verdict } from "./submitForm";

export function VerdictButtons({ onVerdict }: { onVerdict(verdict: Verdict): Promise<void> }) {
  // No remark is given here, so `sendVerdict` falls back to an empty one.
  const approve = useOneAtATime(() => onVerdict({ status: "A" }));
  const reject = () =>
    askForReason(DeleteReasonDialog, {
      buttonTitle: translate("Reject"),
      placeholderMessage: translate("Reason to reject"),
      blankMessage: "Reject reason cannot be blank",
      // `closeDialog` travels with the verdict because `sendVerdict` calls it after a successful
      // save; if the save fails, the dialog stays open.
      onReason: (remark, closeDialog) => onVerdict({ status: "R", remark, closeDialog }),
    });

  return (
    <View style={styles.row}>
      <ThemedButton
        title="Reject"
        onPress={reject}
        style={{ viewStyle: [styles.button, styles.reject], textStyle: styles.rejectText }}
      />
      <ThemedButton title="Approve" onPress={approve} style={{ viewStyle: styles.button }} />
    </View>
  );
}

const grey = Palette.color.COLOR_BORDER_LIGHT_GREY;
/**
 * Two buttons of 42% leave 16% of the row, which `space-evenly` splits into three gaps of about
 * 5.3%.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", justifyContent: "space-evenly", marginTop: normalizePixel(14) },
  button: { width: "42%" },
  reject: { backgroundColor: grey, borderColor: grey },
  rejectText: { color: Palette.color.COLOR_BLACK },
});
