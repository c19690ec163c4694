/*
 * Plays a video on a black stage over the whole screen. It holds no state: the parent shows it
 * through `modalVisible`, and both the close button and the overlay's own close request call
 * `closeDisplay`, upon which the parent has to turn `modalVisible` off.
 */
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { ChatRoomStyles } from "@/chat/room/ChatRoomStyles";
import { IconButton } from "@/components/buttons/IconButton";
import { CommonStyles } from "@/components/CommonStyles";
import { Overlay } from "@/components/overlay/Overlay";
import { translate } from "@/core/i18n/translate";
import { Palette } from "@/core/look/Palette";
import { VideoPlayer } from "@/platform/video/VideoPlayer";

interface AndroidVideoModalProps {
  fileURL: string;
  modalVisible: boolean;
  closeDisplay(): void;
}

export function AndroidVideoModal({ fileURL, modalVisible, closeDisplay }: AndroidVideoModalProps) {
  const insets = useSafeAreaInsets();
  // The insets become margins, which keeps the player and the button clear of the system bars and
  // any cutout. The button comes after the player so that it is drawn on top of it.
  return (
    <Overlay visible={modalVisible} animation="rise" backdropOpacity={0.7} onRequestClose={closeDisplay}>
      <View role="dialog" style={[styles.stage, { marginTop: insets.top, marginBottom: insets.bottom }]}>
        <VideoPlayer
          source={fileURL}
          accessibilityLabel={translate("Video")}
          autoPlay
          style={CommonStyles.defaultFlex}
        />
        <IconButton
          icon="close-circle-outline"
          label={translate("Close")}
          size={30}
          color={Palette.color.COLOR_WHITE}
          onPress={closeDisplay}
          style={[ChatRoomStyles.mediaPlate, CommonStyles.topRightButton]}
        />
      </View>
    </Overlay>
  );
}

const styles = StyleSheet.create({ stage: { flex: 1, backgroundColor: Palette.color.COLOR_BLACK } });
