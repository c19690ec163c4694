/*
 * Shows the actions for the message held in the room's `menu` state, next to the point that was
 * pressed. Setting `menu` opens the popover and clearing it closes it, so the component keeps no
 * state of its own.
 */
import { StyleSheet, useWindowDimensions, View } from "react-native";
import type { ChatRoom, RoomState } from "@/chat/room/ChatRoom";
import { useRoomState } from "@/chat/room/useRoomState";
import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/buttons/Touchable";
import { Overlay } from "@/components/overlay/Overlay";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { menuChoicesFor, onSelectMessageMenu } from "./messageActions";

const WIDTH = normalizePixel(140);
/**
 * The position is computed from these sizes before anything is laid out, so the styles have to use
 * the same ones.
 */
const ENTRY_HEIGHT = normalizePixel(44);
const GAP = normalizePixel(16);

/** The popover of a long-pressed message. */
export function MessageMenu({ room }: { room: ChatRoom }) {
  const menu = useRoomState(room, "menu");
  const close = () => room.update({ menu: undefined });
  return (
    <Overlay
      visible={menu !== undefined}
      backdropOpacity={0.1}
      onRequestClose={close}
      onBackdropPress={close}
    >
      {menu && <Entries room={room} {...menu} />}
    </Overlay>
  );
}

function Entries({ room, message, x, y }: { room: ChatRoom } & NonNullable<RoomState["menu"]>) {
  const screen = useWindowDimensions();
  const choices = menuChoicesFor(room, message);
  const height = choices.length * ENTRY_HEIGHT;
  // Opens below the press if that fits, otherwise above. With unscaled sizes, three entries are
  // 132 high; on a screen of 800, a press at 600 gives 796 and opens at 616, while one at 610
  // gives 806 and opens at 462.
  const top = y + height + 4 * GAP < screen.height ? y + GAP : y - GAP - height;
  // Centred on the press but kept a gap from both edges: on a width of 360, x 20 gives 16 and x
  // 350 gives 204.
  const left = Math.max(GAP, Math.min(x - WIDTH / 2, screen.width - WIDTH - GAP));
  return (
    <View role="menu" style={[styles.menu, { top, left }]}>
      {choices.map((choice) => (
        <Touchable
          key={choice}
          role="menuitem"
          onPress={() => onSelectMessageMenu(room, choice, message)}
          style={styles.entry}
        >
          <AppText centered>{translate(choice)}</AppText>
        </Touchable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  menu: {
    position: "absolute",
    width: WIDTH,
    borderRadius: normalizePixel(12),
    backgroundColor: Palette.color.COLOR_WHITE,
    boxShadow: "0 4px 16px rgba(0, 0, 0, 0.2)",
  },
  entry: { height: ENTRY_HEIGHT, justifyContent: "center" },
});
