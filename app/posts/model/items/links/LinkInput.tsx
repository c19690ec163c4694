/*
 * Draws a field for a link between an icon and whatever children the host adds. The text lives in
 * local state, and the host hears of it only through `onEndEditing`. Three events lead there: the
 * field loses focus, the keyboard hides, or the surrounding editor finishes its open fields. All
 * three run the same `end`, so one edit can be reported more than once.
 */
import { type ReactNode, useEffect, useEffectEvent, useState } from "react";
import { Keyboard, StyleSheet, View } from "react-native";
import { AppTextInput } from "@/components/form/AppTextInput";
import { Icon, type IconName } from "@/components/Icon";
import { normalizePixel, ScreenMetrics } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { useUnfinishedField } from "./unfinishedFields";

interface LinkInputProps {
  icon: IconName;
  placeholder: string;
  initialText?: string;
  /** Gets the text as typed, unless it is empty. The same text may come twice. */
  onEndEditing?(text: string): void;
  children?: ReactNode;
}

/** The grey strip into which a link is pasted. */
export function LinkInput({ icon, placeholder, initialText = "", onEndEditing, children }: LinkInputProps) {
  // `initialText` counts only at mount. A later change of the prop leaves the field as it is.
  const [text, setText] = useState(initialText);
  // An emptied field is not reported: clearing "a.test" and leaving the field makes no call.
  const end = () => {
    if (text !== "") onEndEditing?.(text);
  };

  // Does nothing where no `UnfinishedFields` provider lies above; blur and the keyboard then
  // remain.
  useUnfinishedField(end);

  // Android's back key closes the keyboard and leaves the field its focus.
  const onKeyboardGone = useEffectEvent(end);
  // Subscribes once per mount, and the effect event lets that lasting listener read the latest
  // text instead of the first one.
  useEffect(() => {
    const listener = Keyboard.addListener("keyboardDidHide", () => onKeyboardGone());
    return () => listener.remove();
  }, []);

  return (
    <View style={styles.strip}>
      <Icon name={icon} size={20} color={Palette.color.COLOR_WARM_GREY2} />
      <AppTextInput
        autoFocus
        autoCorrect={false}
        autoCapitalize="none"
        inputMode="url"
        aria-label={placeholder}
        placeholder={placeholder}
        value={text}
        onChangeText={setText}
        onBlur={end}
        style={styles.input}
      />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  strip: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    gap: normalizePixel(8),
    minHeight: normalizePixel(80),
    paddingEnd: normalizePixel(20),
    backgroundColor: Palette.color.COLOR_BORDER_GREY,
  },
  input: {
    width: (ScreenMetrics.screenWidth * 2) / 3,
    paddingHorizontal: normalizePixel(14),
    paddingVertical: normalizePixel(8),
    borderWidth: 1,
    borderRadius: normalizePixel(20),
    borderColor: Palette.color.COLOR_PINKISH_GREY,
    backgroundColor: Palette.color.COLOR_WHITE,
    color: Palette.color.COLOR_WARM_GREY,
    fontFamily: Palette.fonts.FONT_MULI_SEMI_BOLD,
    fontSize: normalizePixel(12),
  },
});
