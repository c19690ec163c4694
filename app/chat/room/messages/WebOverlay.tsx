/*
 * Shows a web page on top of the message area for as long as the room's state asks for it. Address
 * and frame come from that same state, so a change there redraws the page without any call to this
 * component.
 */
import { StyleSheet, View } from "react-native";
import type { ChatRoom } from "@/chat/room/ChatRoom";
import { useRoomState } from "@/chat/room/useRoomState";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { WebAppInterface } from "@/webapps/WebAppInterface";

/** A page that the chat server lays over the messages, in a frame of its choosing. */
export function WebOverlay({ room }: { room: ChatRoom }) {
  const themeColor = useThemeColor();
  const isShown = useRoomState(room, "webOverlay");
  const uri = useRoomState(room, "overlayUrl");
  // The defaults replace only undefined: a frame without sizes fills the whole parent, while a
  // height of 0 stays 0.
  const { width = "100%", height = "100%", top = 0, left = 0 } = useRoomState(room, "overlayViewStyles");
  if (!isShown) return null;
  return (
    <View style={[styles.layer, { width, height, top, left }]}>
      {uri ? (
        <WebAppInterface key={uri} source={{ uri }} transparent isWebApp themeColor={themeColor} />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({ layer: { position: "absolute", overflow: "hidden" } });
