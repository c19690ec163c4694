/*
 * Draws the strip above the composer, or nothing at all. Chips take precedence, and a message
 * being replied to is shown only when there are none. Both come from the room's state, so the
 * quote disappears as soon as a message takes the reply target from there.
 */
import { ScrollView, StyleSheet, View } from "react-native";
import type { ChatRoom } from "@/chat/room/ChatRoom";
import { ChatRoomStyles } from "@/chat/room/ChatRoomStyles";
import { Quote } from "@/chat/room/messages/Quote";
import { sendTextMessage } from "@/chat/room/sending/composedMessages";
import { useRoomState } from "@/chat/room/useRoomState";
import { AppText } from "@/components/AppText";
import { IconButton } from "@/components/buttons/IconButton";
import { Touchable } from "@/components/buttons/Touchable";
import { useOneAtATime } from "@/components/hooks/useOneAtATime";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";

/** Above the composer: chips that send their text, else the message being replied to. */
export function TopBar({ room }: { room: ChatRoom }) {
  const borderColor = useThemeColor();
  // Only the key depends on the kind of room; the hook itself is called in either case, as React
  // requires.
  const chips = useRoomState(room, room.isChatbot ? "chatbotSuggestions" : "marketplaceShortcuts");
  const target = useRoomState(room, "replyTarget");
  // Guards the chips because sendTextMessage stops a second tap only for the draft, by finding it
  // empty. The promise is returned so that the hook can tell when the sending is over.
  const sendChip = useOneAtATime((chip: string) => sendTextMessage(room, chip));

  // Comes after all the hooks, so that their order is the same in every render. A reply target
  // hidden by the chips still counts: the tapped chip is sent as its reply.
  if (chips.length > 0)
    return (
      <View>
        <ScrollView
          horizontal
          keyboardShouldPersistTaps="always"
          showsHorizontalScrollIndicator={false}
          contentContainerStyle={styles.chips}
        >
          {chips.map((chip) => (
            <Touchable key={chip} onPress={() => sendChip(chip)} style={[styles.chip, { borderColor }]}>
              <AppText size={13}>{chip}</AppText>
            </Touchable>
          ))}
        </ScrollView>
      </View>
    );
  if (!target) return null;
  // The text falls back in the same way as in the reply that is sent, so the quote here and the
  // preview there agree.
  return (
    <View style={[ChatRoomStyles.row, styles.replyContainer]}>
      <View style={styles.quote}>
        <Quote
          roomId={room.topicSeqId}
          sender={target.user._id === room.chatSenderEmail ? translate("You") : target.user.name}
          kind={target.messageType}
          text={target.message ?? target.text}
          fileName={target.filename}
          lines={1}
        />
      </View>
      <IconButton
        icon="close-circle"
        label={translate("Cancel reply")}
        onPress={() => room.update({ replyTarget: undefined })}
      />
    </View>
  );
}

/**
 * A chip's radius of 14 is half its height of 28, which makes its ends round.
 */
const styles = StyleSheet.create({
  chips: {
    alignItems: "center",
    gap: normalizePixel(8),
    height: normalizePixel(45),
    paddingHorizontal: normalizePixel(10),
  },
  chip: {
    justifyContent: "center",
    height: normalizePixel(28),
    paddingHorizontal: normalizePixel(12),
    borderWidth: 1,
    borderRadius: normalizePixel(14),
    backgroundColor: Palette.color.COLOR_WHITE,
    boxShadow: "0 1px 2px rgba(0, 0, 0, 0.1)",
  },
  replyContainer: {
    height: normalizePixel(50),
    paddingHorizontal: normalizePixel(14),
    backgroundColor: Palette.color.COLOR_BORDER_LIGHT_GREY,
  },
  quote: { flex: 1 },
});
