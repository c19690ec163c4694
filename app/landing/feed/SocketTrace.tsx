/*
 * Listens for the socket message event on the app's event bus, stamps each text with the current
 * date and shows the latest ones in a see-through box that lets touches pass to what is below.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import { SOCKET_EMIT } from "@/chat/protocol/socketEvents";
import { AppText } from "@/components/AppText";
import { getCurrentDate } from "@/core/dates/dateFormat";
import { useAppEvent } from "@/core/eventBus";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";

const MOST_LINES = 6;

/** The chat socket's latest trace texts, laid over the feed in a build with `SHOW_SOCKET_DEBUG` on. */
export function SocketTrace() {
  const [lines, setLines] = useState<string[]>([]);
  useAppEvent(SOCKET_EMIT.ON_MESSAGE, (text) => {
    const line = `${getCurrentDate()} ${text}`;
    // The updater form builds on the newest lines, so two messages before one redraw are both
    // kept. With six held, a seventh makes seven and `slice(-6)` drops the oldest.
    setLines((earlier) => [...earlier, line].slice(-MOST_LINES));
  });
  if (lines.length === 0) return null;
  return (
    <AppText size={11} color={Palette.color.COLOR_WHITE} style={styles.trace}>
      {lines.join("\n")}
    </AppText>
  );
}

const styles = StyleSheet.create({
  trace: {
    position: "absolute",
    right: 0,
    bottom: 0,
    left: 0,
    padding: normalizePixel(8),
    backgroundColor: "rgba(0, 0, 0, 0.7)",
    pointerEvents: "none",
  },
});
