import { StyleSheet } from "react-native";
import { normalizePixel } from "@/core/look/metrics";

const square = (size: number) => ({ width: normalizePixel(size), height: normalizePixel(size) });

/** What several of the room's views share. */
export const ChatRoomStyles = StyleSheet.create({
  /** A picture or video in its bubble. */
  mediaTile: {
    ...square(150),
    overflow: "hidden",
    margin: normalizePixel(3),
    borderRadius: normalizePixel(12),
    backgroundColor: "rgba(0, 0, 0, 0.15)",
  },
  /** Behind an icon that lies over a picture. */
  mediaPlate: {
    padding: normalizePixel(10),
    borderRadius: normalizePixel(30),
    backgroundColor: "rgba(0, 0, 0, 0.5)",
  },
  messageText: { marginHorizontal: normalizePixel(12), marginTop: normalizePixel(7) },
  row: { flexDirection: "row", alignItems: "center", gap: normalizePixel(10) },
  shrinking: { flexShrink: 1 },
  replyMediaFileContainer: { ...square(40), borderRadius: normalizePixel(4) },
  cardPicture: { ...square(80), borderRadius: normalizePixel(4) },
});
