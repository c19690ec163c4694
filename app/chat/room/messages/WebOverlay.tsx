import { ActivityIndicator, StyleSheet, View } from "react-native";
import type { ChatRoom } from "@/chat/room/ChatRoom";
import { useRoomState } from "@/chat/room/useRoomState";
import { CommonStyles } from "@/components/CommonStyles";
import { translate } from "@/core/i18n/translate";
import { Palette } from "@/core/look/Palette";
import { WebView } from "@/platform/WebView";

const renderLoading = () => (
  <ActivityIndicator
    size="large"
    color={Palette.color.COLOR_WARM_GREY}
    style={CommonStyles.loaderContainer}
  />
);

/** A page that the chat server lays over the messages, in a frame of its choosing. */
export function WebOverlay({ room }: { room: ChatRoom }) {
  const isShown = useRoomState(room, "webOverlay");
  const uri = useRoomState(room, "overlayUrl");
  const { width = "100%", height = "100%", top = 0, left = 0 } = useRoomState(room, "overlayViewStyles");
  if (!isShown) return null;
  return (
    <View style={[styles.layer, { width, height, top, left }]}>
      {uri ? (
        <WebView
          source={{ uri }}
          transparent
          accessibilityLabel={translate("Web page")}
          renderLoading={renderLoading}
        />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({ layer: { position: "absolute", overflow: "hidden" } });
