/*
 * Draws a picture message in one of three states: the full picture, which can be tapped; a preview
 * with a download button over it; or an empty tile with a reload button. The file name and
 * `loadingError` decide which.
 */
import { Image } from "expo-image";
import { type GestureResponderEvent, StyleSheet, View } from "react-native";
import { fetchFileOf } from "@/chat/engine/inbound/media";
import type { IMessageBean } from "@/chat/engine/records/IMessageBean";
import { splitAtBar } from "@/chat/protocol/mediaNames";
import type { ChatRoom } from "@/chat/room/ChatRoom";
import { ChatRoomStyles } from "@/chat/room/ChatRoomStyles";
import { getChatFileURI } from "@/chat/room/media/chatFiles";
import { mediaMessageOnError } from "@/chat/room/media/pictures";
import { IconButton } from "@/components/buttons/IconButton";
import { Touchable } from "@/components/buttons/Touchable";
import { CommonStyles } from "@/components/CommonStyles";
import { inBackground } from "@/core/debugLog";
import { translate } from "@/core/i18n/translate";
import { Palette } from "@/core/look/Palette";

interface PictureBodyProps {
  room: ChatRoom;
  message: IMessageBean;
  onPress(): void;
  onLongPress(event: GestureResponderEvent): void;
}

export function PictureBody({ room, message, ...presses }: PictureBodyProps) {
  // A name that can be split holds the preview's file in its first part. An undefined `preview`
  // means the name stands for the full picture.
  const [preview] = splitAtBar(message.filename ?? "") ?? [];
  const uri = getChatFileURI(room.topicSeqId, preview ?? message.filename);
  const picture = (
    <Image
      key={uri}
      alt=""
      source={uri}
      contentFit="cover"
      style={StyleSheet.absoluteFill}
      onError={() => {
        // A preview is deleted as soon as the full picture is there, whose state its failure must not spoil.
        if (preview === undefined) void mediaMessageOnError(room, message._id);
      }}
    />
  );

  // All three must hold: there is an address, it is not a preview's, and no loading error was
  // recorded.
  if (uri && preview === undefined && !message.loadingError)
    return (
      <Touchable label={translate("Photo")} {...presses} style={ChatRoomStyles.mediaTile}>
        {picture}
      </Touchable>
    );
  // Both buttons make the same fetch; a preview only changes the icon and label and keeps the
  // picture behind them.
  return (
    <View style={ChatRoomStyles.mediaTile}>
      {preview ? picture : null}
      <View style={CommonStyles.loaderContainer}>
        <IconButton
          icon={preview ? "download-outline" : "refresh"}
          label={translate(preview ? "Download" : "Reload")}
          color={Palette.color.COLOR_WHITE}
          onPress={() => inBackground("picture", () => fetchFileOf(message._id))}
          style={ChatRoomStyles.mediaPlate}
        />
      </View>
    </View>
  );
}
