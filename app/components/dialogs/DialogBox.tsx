/*
 * Builds a dialog's box from two parts: a scrolling body and a fixed row or column of buttons
 * below it. Only the body scrolls, so the buttons keep their place however long the content is.
 * The box holds no state and does not close anything; each press goes straight to the button's own
 * `onPress`.
 */
import type { ReactNode } from "react";
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/buttons/Touchable";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";

/**
 * `text` is both the label and the React key, so the texts within one dialog must differ.
 */
interface DialogButton {
  text: string;
  destructive?: boolean;
  onPress(): void;
}

interface DialogBoxProps {
  title?: string;
  message?: string;
  /** Two stand side by side, more below one another. */
  buttons: DialogButton[];
  /**
   * Applied after the box's own style, so it can override margins or background.
   */
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** The white box of a dialog: title, message, any content, buttons. */
export function DialogBox({ title, message, buttons, style, children }: DialogBoxProps) {
  // One or two buttons form a row and share its width equally through `flex: 1`; three or more
  // stack at full width.
  const sideBySide = buttons.length <= 2;
  return (
    <View style={[styles.box, style]}>
      {/* A long message or the keyboard must not push the buttons off the screen. */}
      <ScrollView
        bounces={false}
        keyboardShouldPersistTaps="handled"
        style={styles.scroll}
        contentContainerStyle={styles.body}
      >
        {title ? (
          <AppText role="heading" font="bold" size={17} centered>
            {title}
          </AppText>
        ) : null}
        {message ? (
          <AppText size={13} centered>
            {message}
          </AppText>
        ) : null}
        {children}
      </ScrollView>
      <View style={[styles.buttons, sideBySide && styles.sideBySide]}>
        {buttons.map(({ text, destructive, onPress }) => (
          <Touchable key={text} onPress={onPress} style={[styles.button, sideBySide && styles.share]}>
            <AppText
              font="semiBold"
              size={15}
              centered
              color={destructive ? Palette.color.COLOR_BUSINESS_CARD_DELETE : Palette.color.defaultBlue}
            >
              {text}
            </AppText>
          </Touchable>
        ))}
      </View>
    </View>
  );
}

/**
 * The lines between the buttons are the grey background showing through the 1-point gap and top
 * padding, so every button needs an opaque background of its own. `flexGrow: 0` keeps the body as
 * low as its content, and `flexShrink` on the box lets it give up height when space is short.
 */
const styles = StyleSheet.create({
  box: {
    flexShrink: 1,
    marginHorizontal: normalizePixel(28),
    marginVertical: normalizePixel(12),
    overflow: "hidden",
    borderRadius: normalizePixel(10),
    backgroundColor: Palette.color.COLOR_WHITE,
  },
  scroll: { flexGrow: 0 },
  body: { gap: normalizePixel(8), padding: normalizePixel(18) },
  buttons: { gap: 1, paddingTop: 1, backgroundColor: Palette.color.COLOR_BORDER_LIGHT_GREY },
  sideBySide: { flexDirection: "row" },
  button: {
    justifyContent: "center",
    minHeight: normalizePixel(50),
    paddingHorizontal: normalizePixel(8),
    backgroundColor: Palette.color.COLOR_WHITE_FIVE,
  },
  share: { flex: 1 },
});
