/*
 * Shows a video as a tile and plays it on a tap. `isPlaying` drives both platforms: on iOS it
 * presents the inline video that already fills the tile, on Android it opens a modal beside a
 * still picture. Either player calls `stop` when closed, which brings the tile's icon back.
 */
import { useCallback, useState } from "react";
import { type GestureResponderEvent, StyleSheet, View } from "react-native";
import { ChatRoomStyles } from "@/chat/room/ChatRoomStyles";
import { Touchable } from "@/components/buttons/Touchable";
import { CommonStyles } from "@/components/CommonStyles";
import { Icon } from "@/components/Icon";
import { checkIsFilePathExist } from "@/core/files/localFiles";
import { translate } from "@/core/i18n/translate";
import { Palette } from "@/core/look/Palette";
import { device } from "@/platform/device";
import { InlineVideo } from "@/platform/video/InlineVideo";
import { AndroidVideoModal } from "./AndroidVideoModal";
import { VideoStill } from "./VideoStill";

interface ChatVideoViewProps {
  /** An app path; none for a file that counts as missing. */
  fileURL?: string;
  onLongPress(event: GestureResponderEvent): void;
}

/** A video's tile. A tap plays it: in the system's player on iOS, in our own on Android. */
export function ChatVideoView({ fileURL, onLongPress }: ChatVideoViewProps) {
  const [isPlaying, setPlaying] = useState(false);
  // Reported by the inline video, so it can only turn true on iOS. While it is true, a tap does
  // not start playback and the icon is a download arrow instead of the play sign.
  const [hasFailed, setFailed] = useState(false);
  const stop = useCallback(() => setPlaying(false), []);
  const isIOS = device.os === "ios";

  async function play() {
    // The file is looked up again at each tap, since it may have come or gone after the tile was
    // drawn. If it is not there, `isPlaying` stays false.
    if (fileURL && !hasFailed) setPlaying(await checkIsFilePathExist(fileURL));
  }

  // Without a `fileURL` both platforms fall back to the still, which is then a plain dark tile,
  // and no player is mounted.
  return (
    <>
      <Touchable
        label={translate("Video")}
        onPress={play}
        onLongPress={onLongPress}
        style={ChatRoomStyles.mediaTile}
      >
        {isIOS && fileURL ? (
          <InlineVideo source={fileURL} isPresented={isPlaying} onDismiss={stop} onLoadResult={setFailed} />
        ) : (
          <VideoStill path={fileURL} style={StyleSheet.absoluteFill} />
        )}
        {!isPlaying && (
          <View style={CommonStyles.loaderContainer}>
            <View style={ChatRoomStyles.mediaPlate}>
              <Icon
                name={hasFailed ? "download-outline" : "play"}
                size={25}
                color={Palette.color.COLOR_WHITE}
              />
            </View>
          </View>
        )}
      </Touchable>
      {!isIOS && fileURL ? (
        <AndroidVideoModal fileURL={fileURL} modalVisible={isPlaying} closeDisplay={stop} />
      ) : null}
    </>
  );
}
