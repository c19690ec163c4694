/*
 * Draws the lower end of a chat room: the row for writing, recording and attaching, or a banner in
 * its place. The room's state decides between the two, and within the row the draft, the running
 * recording and the files under way decide which controls appear. The buttons carry no content of
 * their own; they hand the room to the sending functions, which read the draft from it. A
 * chatbot's room gets neither media nor voice.
 */
import { useEffect } from "react";
import { ActivityIndicator, StyleSheet, View } from "react-native";
import type { ChatRoom } from "@/chat/room/ChatRoom";
import { ChatRoomStyles } from "@/chat/room/ChatRoomStyles";
import { openAttachmentSheet, sendFromCamera } from "@/chat/room/sending/attachments";
import { sendTextMessage } from "@/chat/room/sending/composedMessages";
import { useRoomState } from "@/chat/room/useRoomState";
import { AppText } from "@/components/AppText";
import { IconButton } from "@/components/buttons/IconButton";
import { useUnsentWork } from "@/components/hooks/useUnsentWork";
import { Icon, type IconName } from "@/components/Icon";
import { convertSecondToMinutes } from "@/core/dates/dateFormat";
import { inBackground } from "@/core/debugLog";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { TopBar } from "./TopBar";
import { useVoiceHold } from "./useVoiceHold";
import type { HoldState } from "./voiceHold";
import { COMPOSER_HEIGHT, ZRComposer } from "./ZRComposer";

const { color: colors } = Palette;

/** Where the member writes, or a banner that says why they cannot. */
export function ChatInputToolbar({ room }: { room: ChatRoom }) {
  const isRoomActive = useRoomState(room, "isRoomActive");
  const isMuted = useRoomState(room, "isMuted");
  if (isRoomActive && !isMuted)
    return (
      <View style={styles.toolbar}>
        <TopBar room={room} />
        <InputRow room={room} />
      </View>
    );
  // For a member who is both muted and no longer in the group, the banner speaks of the
  // participation.
  return (
    <View role="status" style={styles.banner}>
      <AppText color={colors.COLOR_WHITE} centered>
        {translate(
          isRoomActive
            ? "You can't send messages to this group because you're muted for this group"
            : "You can't send messages to this group because you're no longer a participant",
        )}
      </AppText>
    </View>
  );
}

function InputRow({ room }: { room: ChatRoom }) {
  // Compared untrimmed, so a single space already brings up the send button and hides camera and
  // microphone.
  const hasText = useRoomState(room, "draftText") !== "";
  // A count, so with two files under way the spinner stays until both are done.
  const isFileUnderWay = useRoomState(room, "filesUnderWay") > 0;
  const { recording, microphoneHandlers } = useVoiceHold(room);
  const noteWork = useUnsentWork(undefined, { isKept: true });
  // Depends on whether there is text, not on the text itself, so further letters do not run it
  // again while noteWork stays the same. What noteWork returns goes to React, which calls it as
  // the cleanup if it is a function.
  useEffect(() => noteWork(hasText), [noteWork, hasText]);
  const offersMedia = !room.isChatbot;
  // The action gets the room and nothing else. That matters for sendTextMessage, whose second
  // parameter is a chip's text: left out, the draft is sent. The label is translated for the
  // member, but names the background task as it stands.
  const button = (icon: IconName, label: string, action: (room: ChatRoom) => unknown) => (
    <IconButton
      icon={icon}
      label={translate(label)}
      color={colors.COLOR_CHAT_BUBBLE_BLUE}
      hitSlop={0}
      onPress={() => inBackground(label, () => action(room))}
      style={styles.button}
    />
  );
  // While a recording runs, the attach and camera buttons go and the indicator replaces the
  // composer. The microphone must stay, as the touch that began the recording also ends on it.
  // Since it is hidden as soon as there is text, a recording begins only with an empty draft.
  return (
    <View style={styles.row}>
      {offersMedia && !recording && button("add", "Attach", openAttachmentSheet)}
      {isFileUnderWay && (
        <ActivityIndicator
          accessibilityLabel={translate("Loading")}
          color={colors.COLOR_CHAT_BUBBLE_BLUE}
          style={styles.spinner}
        />
      )}
      {recording ? <RecordingIndicator {...recording} /> : <ZRComposer room={room} />}
      {hasText && button("send", "Send", sendTextMessage)}
      {offersMedia && !hasText && !recording && button("camera-outline", "Take a photo", sendFromCamera)}
      {offersMedia && !hasText && (
        <View
          accessible
          role="button"
          aria-label={translate("Hold to record")}
          {...microphoneHandlers}
          style={styles.button}
        >
          <Icon name={recording ? "mic" : "mic-outline"} color={colors.COLOR_CHAT_BUBBLE_BLUE} />
        </View>
      )}
    </View>
  );
}

/**
 * Cancelling changes only the wording here. The recording is still running, and sliding back
 * before the finger lifts can save it.
 */
function RecordingIndicator({ seconds, isCancelling }: HoldState) {
  return (
    <View style={[ChatRoomStyles.row, styles.indicator]}>
      <Icon name="mic" color={colors.COLOR_ORANGE_RED} />
      <AppText size={18} color={colors.COLOR_BROWNIES_GREY}>
        {convertSecondToMinutes(seconds)}
      </AppText>
      <AppText size={18} color={colors.COLOR_PLACEHOLDER_LIGHT_GREY}>
        {isCancelling ? " Cancelling" : " Slide left to cancel"}
      </AppText>
    </View>
  );
}

/**
 * The row aligns its children at the bottom, so buttons as high as a one-line composer stay beside
 * the last line when the field grows. Selection is off for the buttons and the indicator, because
 * a long press would otherwise start selecting.
 */
const styles = StyleSheet.create({
  toolbar: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: colors.COLOR_BORDER_GREY },
  row: { flexDirection: "row", alignItems: "flex-end", paddingHorizontal: normalizePixel(8) },
  button: {
    alignItems: "center",
    justifyContent: "center",
    width: normalizePixel(40),
    height: COMPOSER_HEIGHT,
    userSelect: "none",
  },
  spinner: { height: COMPOSER_HEIGHT, marginRight: normalizePixel(8) },
  indicator: { flex: 1, height: COMPOSER_HEIGHT, userSelect: "none" },
  banner: {
    justifyContent: "center",
    height: normalizePixel(100),
    paddingHorizontal: normalizePixel(24),
    backgroundColor: colors.COLOR_BROWNIES_GREY,
    opacity: 0.7,
  },
});
