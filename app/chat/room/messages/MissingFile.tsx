/*
 * Shows a download row in place of a file that is absent, with a spinner while the file is being
 * fetched. The result of the fetch is not kept here: the row only asks the engine by message id,
 * and `MessageBody` stops drawing it once the message is no longer marked as missing.
 */
import { useState } from "react";
import { ActivityIndicator, type GestureResponderEvent } from "react-native";
import { fetchFileOf } from "@/chat/engine/inbound/media";
import { mediaLabelOf } from "@/chat/engine/messageKinds";
import type { IMessageBean } from "@/chat/engine/records/IMessageBean";
import { parseVoiceFileName, shownDocumentName } from "@/chat/protocol/mediaNames";
import { ChatRoomStyles } from "@/chat/room/ChatRoomStyles";
import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/buttons/Touchable";
import { useOneAtATime } from "@/components/hooks/useOneAtATime";
import { Icon } from "@/components/Icon";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { showToast } from "@/core/toast";

interface MissingFileProps {
  message: IMessageBean;
  color: string;
  onLongPress(event: GestureResponderEvent): void;
}

/** Stands for a recording, video or document that has not come yet. A tap asks for it again. */
export function MissingFile({ message, color, onLongPress }: MissingFileProps) {
  const { _id, filename = "", messageType } = message;
  const [isFetching, setFetching] = useState(false);
  const fetchFile = useOneAtATime(async () => {
    setFetching(true);
    // The failure is caught and shown as a toast, so the next line runs in either case and the
    // spinner cannot stay on after an error.
    await fetchFileOf(_id).catch((error) => showToast(error));
    setFetching(false);
  });
  // A document gives its name and a recording its duration. If neither can be read from the file
  // name, the row shows the general label of the message's kind.
  const name = shownDocumentName(filename) || parseVoiceFileName(filename)?.duration;
  return (
    <Touchable
      label={translate("Download")}
      onPress={fetchFile}
      onLongPress={onLongPress}
      style={[ChatRoomStyles.row, { padding: normalizePixel(10), paddingBottom: 0 }]}
    >
      {isFetching ? (
        <ActivityIndicator accessibilityLabel={translate("Loading")} color={color} />
      ) : (
        <Icon name="download-outline" size={24} color={color} />
      )}
      <AppText color={color} numberOfLines={3} ellipsizeMode="middle" style={ChatRoomStyles.shrinking}>
        {name || translate(mediaLabelOf(messageType)?.text)}
      </AppText>
    </Touchable>
  );
}
