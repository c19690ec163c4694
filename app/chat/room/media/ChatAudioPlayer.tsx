/*
 * Plays one voice message, with a play button, a slider and a time. The file's path and its
 * duration as text both come out of `fileName`; `useVoicePlayback` takes the path and supplies the
 * state and the handlers that the controls are wired to.
 */
import Slider from "@react-native-community/slider";
import { StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { IconButton } from "@/components/buttons/IconButton";
import { convertSecondToMinutes } from "@/core/dates/dateFormat";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { voiceFileOf } from "./chatFiles";
import { useVoicePlayback } from "./useVoicePlayback";

interface ChatAudioPlayerProps {
  groupTalkSeqId: string;
  fileName?: string;
  isSenderBubble: boolean;
}

const { color: colors } = Palette;

export function ChatAudioPlayer({ groupTalkSeqId, fileName, isSenderBubble }: ChatAudioPlayerProps) {
  // Undefined when the name cannot be parsed as a voice file's. The controls are still drawn then,
  // with no path to play and "0:00" as the time.
  const voice = voiceFileOf(groupTalkSeqId, fileName);
  const { isPlaying, position, duration, toggle, startSeeking, seek } = useVoicePlayback(voice?.path);
  const color = isSenderBubble ? colors.COLOR_BORDER_GREY : colors.COLOR_ZARNEL_DARK_GREY;
  // The slider's maximum is at least 1, so its range is not empty while the duration is still 0.
  // The time shows the position once that is above 0, and before that the duration from the file
  // name, which needs no loading of the file.
  return (
    <View style={styles.player}>
      <IconButton
        icon={isPlaying ? "pause-circle-outline" : "play-circle-outline"}
        label={translate(isPlaying ? "Pause" : "Play")}
        size={32}
        color={color}
        onPress={toggle}
      />
      <View>
        <Slider
          accessibilityLabel={translate("Voice")}
          value={position}
          maximumValue={Math.max(1, duration)}
          onSlidingStart={startSeeking}
          onSlidingComplete={seek}
          thumbTintColor={colors.COLOR_WHITE}
          minimumTrackTintColor={colors.COLOR_WHITE}
          maximumTrackTintColor={colors.COLOR_BLACK}
          style={styles.slider}
        />
        <AppText size={13} color={color}>
          {position > 0 ? convertSecondToMinutes(position) : (voice?.duration ?? "0:00")}
        </AppText>
      </View>
    </View>
  );
}

const gap = normalizePixel(10);
const styles = StyleSheet.create({
  player: { flexDirection: "row", alignItems: "center", gap, paddingHorizontal: gap, paddingTop: gap },
  slider: { width: normalizePixel(120), height: normalizePixel(25) },
});
