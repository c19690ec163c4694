/*
 * Shows a marketplace item from a message's text and file name, taking the stored picture first
 * and the one on the server if that fails to load.
 */
import { useState } from "react";
import { View } from "react-native";
import { parseCardText } from "@/chat/protocol/messageTexts";
import { ChatRoomStyles } from "@/chat/room/ChatRoomStyles";
import { getChatFileURI } from "@/chat/room/media/chatFiles";
import { AppText } from "@/components/AppText";
import { NetPicture } from "@/components/NetPicture";
import { getMediaURL } from "@/core/files/mediaURL";

interface MarketplaceCardProps {
  roomId: string;
  text: string;
  fileName?: string | null;
  color: string;
}

/** An item's picture, name and price. */
export function MarketplaceCard({ roomId, text, fileName, color }: MarketplaceCardProps) {
  const { title, price } = parseCardText(text);
  // Without a local address the picture is left out altogether, and the title and price stand
  // alone.
  const local = getChatFileURI(roomId, fileName);
  // A received card is shown before its picture has been stored, and nothing announces that.
  const [isMissing, setMissing] = useState(false);
  // The first load error switches the source to the media URL. The flag is never set back, so a
  // second error changes nothing and cannot start a loop.
  return (
    <View style={ChatRoomStyles.row}>
      {local ? (
        <NetPicture
          source={isMissing ? getMediaURL(fileName) : local}
          contentFit="cover"
          onError={() => setMissing(true)}
          style={ChatRoomStyles.cardPicture}
        />
      ) : null}
      <View style={ChatRoomStyles.shrinking}>
        <AppText color={color} numberOfLines={3}>
          {title}
        </AppText>
        <AppText font="boldItalic" size={13} color={color} numberOfLines={1}>
          {price}
        </AppText>
      </View>
    </View>
  );
}
