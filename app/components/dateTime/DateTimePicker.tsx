/*
 * Shows three wheels, for day, hour and minute, that all edit one time, `held`. Each wheel's index
 * is derived from `held`, so a change to one field or a correction to the minimum shows on all
 * three at once. Nothing is reported while turning; "Done" passes the held time to the caller.
 */
import dayjs, { type Dayjs } from "dayjs";
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/buttons/Touchable";
import { CommonStyles } from "@/components/CommonStyles";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { Wheel, WheelRow } from "./Wheel";

/**
 * 3660 rows, enough for ten years with their leap days.
 */
const DAYS_OFFERED = 10 * 366;

interface DateTimePickerProps {
  /** No turn of the wheel goes below it. An unturned wheel still gives the time at which it opened. */
  minimumDate: Date;
  onDateSelected(date: Date): void;
}

const twoDigits = (value: number) => String(value).padStart(2, "0");

/** A panel for the dialog slot. It starts at the present, and leaves closing the slot to its caller. */
export function DateTimePicker({ minimumDate, onDateSelected }: DateTimePickerProps) {
  const [held, setHeld] = useState(() => dayjs());
  // Row 0 of the day wheel: today, or the day of the minimum if that is earlier. It starts no
  // later than the present, so the opening index is not negative. It is kept in state because a
  // moving first day would change what every index means.
  const [firstDay] = useState(() => dayjs(Math.min(Date.now(), minimumDate.getTime())).startOf("day"));
  // With a minimum of 14:00 today, turning the hour from 15 to 9 gives 14:00, and the wheels turn
  // back to that.
  const turnTo = (time: Dayjs) => setHeld(time.isBefore(minimumDate) ? dayjs(minimumDate) : time);

  // The day wheel adds the difference from this index, which keeps the time of day: from row 3 at
  // 10:30, choosing row 5 adds two days and stays at 10:30.
  const dayIndex = held.startOf("day").diff(firstDay, "day");
  function dayText(index: number) {
    const day = firstDay.add(index, "day");
    return day.isSame(dayjs(), "day") ? translate("Today") : day.format("ddd D MMM YYYY");
  }

  return (
    <View style={styles.card}>
      <WheelRow>
        <Wheel
          label={translate("Date")}
          count={DAYS_OFFERED}
          index={dayIndex}
          textOf={dayText}
          onChange={(index) => turnTo(held.add(index - dayIndex, "day"))}
          style={styles.days}
        />
        <Wheel
          label={translate("Hour")}
          count={24}
          index={held.hour()}
          textOf={twoDigits}
          onChange={(hour) => turnTo(held.hour(hour))}
        />
        <Wheel
          label={translate("Minute")}
          count={60}
          index={held.minute()}
          textOf={twoDigits}
          onChange={(minute) => turnTo(held.minute(minute))}
        />
      </WheelRow>
      <View style={CommonStyles.lineSeparator} />
      <Touchable onPress={() => onDateSelected(held.toDate())} style={styles.done}>
        <AppText size={15} centered color={Palette.color.defaultBlue}>
          {translate("Done")}
        </AppText>
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    overflow: "hidden",
    marginHorizontal: normalizePixel(24),
    borderRadius: normalizePixel(10),
    backgroundColor: Palette.color.COLOR_WHITE,
  },
  days: { flexGrow: 3 },
  done: {
    justifyContent: "center",
    height: normalizePixel(50),
    backgroundColor: Palette.color.COLOR_WHITE_FIVE,
  },
});
