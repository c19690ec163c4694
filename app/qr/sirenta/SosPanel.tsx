/*
 * Draws the bottom panel with the round SOS button, the timer button and a line of text about the
 * signal. It keeps no state: the hold comes in as signal and the timer as isTimerOn, and both are
 * shown by swapping colours and texts. Presses go back out through the signal's two handlers and
 * onPressTimer.
 */
import { Pressable, StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/buttons/Touchable";
import { Icon } from "@/components/Icon";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { lumaIsDark } from "@/core/theme/luma";
import { reportsEveryPress } from "@/platform/gestures/reportsEveryPress";
import { useBottomPanel } from "./useBottomPanel";
import type { useSosHold } from "./useSosHold";

const { COLOR_ORANGE_RED: RED, COLOR_WHITE: WHITE, COLOR_GREY_77: GREY } = Palette.color;
/**
 * The limit given to lumaIsDark for the theme colour, which picks white text on a dark panel and
 * grey on a light one.
 */
const DARK_THRESHOLD = 180;

interface SosPanelProps {
  themeColor: string;
  signal: ReturnType<typeof useSosHold>;
  isTimerOn: boolean;
  onPressTimer(): void;
}

/**
 * Both handlers are needed, since the hold is measured between press and release.
 */
function SosButton({ isActive, onPressIn, onPressOut }: SosPanelProps["signal"]) {
  // The pair swaps with the state: red discs with white ink while active, white discs with red ink
  // otherwise.
  const [backgroundColor, ink] = isActive ? [RED, WHITE] : [WHITE, RED];
  return (
    <Pressable
      role="button"
      aria-label={translate("SOS")}
      onPressIn={onPressIn}
      onPressOut={onPressOut}
      {...reportsEveryPress}
      style={styles.outerDisc}
    >
      <View style={[styles.outerDisc, styles.halo, { backgroundColor }]} />
      <View style={[styles.middleDisc, styles.halo, { backgroundColor }]} />
      <View style={[styles.innerDisc, { backgroundColor }]}>
        <Icon name={isActive ? "radio" : "radio-outline"} size={26} color={ink} />
        <AppText font="black" size={24} color={ink} selectable={false}>
          {translate("SOS")}
        </AppText>
      </View>
    </Pressable>
  );
}

export function SosPanel({ themeColor, signal, isTimerOn, onPressTimer }: SosPanelProps) {
  const timerInk = isTimerOn ? WHITE : GREY;
  // The empty view in the row is as large as the timer button, which keeps the SOS button in the
  // middle under space-between. useBottomPanel is a hook although it sits in the markup, so it
  // must run on each render and not behind a condition.
  return (
    <View style={[useBottomPanel(), { backgroundColor: themeColor }]}>
      <View style={styles.row}>
        <View style={styles.timer} />
        <SosButton {...signal} />
        <Touchable
          onPress={onPressTimer}
          style={[styles.timer, { backgroundColor: isTimerOn ? RED : WHITE }]}
        >
          <Icon name="timer-outline" size={22} color={timerInk} />
          <AppText size={10} color={timerInk} numberOfLines={1} adjustsFontSizeToFit>
            {translate(isTimerOn ? "On" : "Timer")}
          </AppText>
        </Touchable>
      </View>
      <AppText centered aria-live="polite" color={lumaIsDark(themeColor, DARK_THRESHOLD) ? WHITE : GREY}>
        {translate(
          signal.isActive ? "Emergency signal sent!" : "Press for 3 seconds to activate emergency signal",
        )}
      </AppText>
    </View>
  );
}

/**
 * Half the size as corner radius makes a circle, so disc(150) gets a radius of 75 before scaling.
 * The const assertion keeps "center" a literal, as the style types demand.
 */
const disc = (size: number) =>
  ({
    alignItems: "center",
    justifyContent: "center",
    width: normalizePixel(size),
    height: normalizePixel(size),
    borderRadius: normalizePixel(size / 2),
  }) as const;

/**
 * The two halos are absolute and centred by the pressable, so they lie under the inner disc. With
 * diameters of 150, 124 and 98 each shows a ring 13 wide. Where both overlap, the cover is 1 -
 * 0.65 × 0.65, about 0.58, so the glow thickens inwards.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", justifyContent: "space-between" },
  outerDisc: disc(150),
  middleDisc: disc(124),
  innerDisc: disc(98),
  halo: { position: "absolute", opacity: 0.35 },
  timer: { ...disc(64), paddingHorizontal: normalizePixel(6) },
});
