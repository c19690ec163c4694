/*
 * Lets the user pick the start and end of the timer in a panel at the bottom. The times belong to
 * the parent: each pick sends a whole new span through onChange, and the fields show what comes
 * back. A field opens a date picker in a dialog, which closes once a time is taken.
 */
import { StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { IconButton } from "@/components/buttons/IconButton";
import { ThemedButton } from "@/components/buttons/ThemedButton";
import { Touchable } from "@/components/buttons/Touchable";
import { DateTimePicker } from "@/components/dateTime/DateTimePicker";
import { showDialog } from "@/components/dialogs/showDialog";
import { Icon } from "@/components/Icon";
import { formatDate } from "@/core/dates/dateFormat";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { useBottomPanel } from "./useBottomPanel";

export interface TimerSpan {
  start: Date;
  end: Date;
}

interface TimerSheetProps {
  span: TimerSpan;
  onChange(span: TimerSpan): void;
  /**
   * Neither onSet nor onClose carries the span, because the parent already has each pick. Closing
   * therefore does not undo the times chosen.
   */
  onSet(): void;
  onClose(): void;
}

function TimeField({ label, time, onPress }: { label: string; time: Date; onPress(): void }) {
  // The same text is shown and read out, the spoken label having the field's name before it.
  const text = formatDate(time, "YYYY MMM DD HH:mm");
  return (
    <View style={styles.field}>
      <AppText font="bold">{translate(label)}</AppText>
      <Touchable label={`${translate(label)} ${text}`} onPress={onPress} style={styles.box}>
        <AppText>{text}</AppText>
      </Touchable>
    </View>
  );
}

export function TimerSheet({ span, onChange, onSet, onClose }: TimerSheetProps) {
  // Opens the picker for one end of the span, with the earliest time it is to offer.
  function pick(field: keyof TimerSpan, minimumDate: Date) {
    function take(time: Date) {
      // Copies the span as it was when the dialog opened and replaces one field, leaving the other
      // end as it was.
      onChange({ ...span, [field]: time });
      close();
    }
    // take uses close before this line assigns it, which works because a time is picked after
    // showDialog has returned.
    const close = showDialog(<DateTimePicker minimumDate={minimumDate} onDateSelected={take} />);
  }

  // The start's minimum is made at the press, so it is the current time even if the panel has long
  // been open. The end's minimum is the start chosen so far: with a start of 10:00, the end picker
  // gets 10:00.
  return (
    <View style={[useBottomPanel(), styles.sheet]}>
      <View style={styles.heading}>
        <Icon name="timer-outline" size={28} />
        <AppText size={13} style={styles.explanation}>
          {translate("Set a timer to automatically send an emergency signal when time’s up.")}
        </AppText>
        <IconButton icon="close" label={translate("Close")} onPress={onClose} />
      </View>
      <TimeField label="Start" time={span.start} onPress={() => pick("start", new Date())} />
      <TimeField label="End" time={span.end} onPress={() => pick("end", span.start)} />
      <ThemedButton title={translate("Set")} onPress={onSet} />
    </View>
  );
}

/**
 * The explanation takes the width left between the icon and the close button, so long translations
 * wrap instead of pushing the button out.
 */
const styles = StyleSheet.create({
  sheet: { backgroundColor: Palette.color.COLOR_WHITE, boxShadow: "0 -2px 10px rgba(0, 0, 0, 0.1)" },
  heading: { flexDirection: "row", alignItems: "center", gap: normalizePixel(10) },
  explanation: { flex: 1 },
  field: { gap: normalizePixel(6) },
  box: {
    padding: normalizePixel(12),
    borderWidth: 1,
    borderRadius: normalizePixel(10),
    borderColor: Palette.color.COLOR_BORDER_LIGHT_GREY,
  },
});
