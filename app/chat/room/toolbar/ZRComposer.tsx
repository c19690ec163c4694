import { StyleSheet, View } from "react-native";
import { LONGEST_MESSAGE } from "@/chat/protocol/limits";
import type { ChatRoom } from "@/chat/room/ChatRoom";
import { useRoomState } from "@/chat/room/useRoomState";
import { AppText } from "@/components/AppText";
import { AppTextInput } from "@/components/form/AppTextInput";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { device } from "@/platform/device";

const { color: colors } = Palette;

/** The field in which a message is written. It grows with its text, up to a few lines. */
export function ZRComposer({ room }: { room: ChatRoom }) {
  const draftText = useRoomState(room, "draftText");
  const placeholder = translate("Type a message");
  return (
    <View style={styles.frame}>
      {/* An unseen copy of the text gives the field its height, alike on every system. */}
      <AppText aria-hidden numberOfLines={5} style={[styles.text, styles.ruler]}>
        {`${draftText}\u200b`}
      </AppText>
      <AppTextInput
        ref={room.composer}
        multiline
        aria-label={placeholder}
        placeholder={placeholder}
        enablesReturnKeyAutomatically
        maxLength={LONGEST_MESSAGE}
        value={draftText}
        onChangeText={(text) => room.update({ draftText: text })}
        style={[styles.text, StyleSheet.absoluteFill]}
      />
    </View>
  );
}

const LINE_HEIGHT = normalizePixel(20);
const FIELD_HEIGHT = normalizePixel(device.os === "ios" ? 40 : 35);
const MARGIN = normalizePixel(6);
/** With one line of text, border and margin included. Buttons of this height are centred beside it. */
export const COMPOSER_HEIGHT = FIELD_HEIGHT + 2 * (MARGIN + 1);

const padding = (FIELD_HEIGHT - LINE_HEIGHT) / 2;
const styles = StyleSheet.create({
  frame: {
    flex: 1,
    alignSelf: "center",
    marginVertical: MARGIN,
    borderWidth: 1,
    borderRadius: normalizePixel(20),
    borderColor: colors.COLOR_BORDER_GREY,
  },
  text: {
    paddingTop: padding,
    paddingBottom: padding,
    paddingHorizontal: normalizePixel(14),
    fontFamily: Palette.fonts.FONT_MULI,
    fontSize: normalizePixel(15),
    lineHeight: LINE_HEIGHT,
    color: colors.COLOR_BLACK,
    textAlignVertical: "top",
  },
  ruler: { opacity: 0 },
});
