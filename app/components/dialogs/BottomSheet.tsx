/*
 * Slides a panel up from the bottom edge over a dimmed backdrop. `BottomSheet` sets up the overlay
 * and decides which gestures outside the panel close it, while `Sheet` draws the panel and handles
 * dragging. Visibility belongs to the caller: each way of closing just calls `onClose`, and the
 * caller must then set `visible` to false. The sheet's own state is the drag distance and whether
 * it is expanded.
 */
import { type ReactNode, useMemo, useState } from "react";
import {
  Animated,
  KeyboardAvoidingView,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { AppText } from "@/components/AppText";
import { IconButton } from "@/components/buttons/IconButton";
import { Overlay } from "@/components/overlay/Overlay";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { useNativeDriver } from "@/platform/animation";
import { swipeHandlers } from "@/platform/gestures/swipeHandlers";
import { KeyboardToolbarRoom } from "@/platform/keyboard/KeyboardFrame";

/**
 * How far a drag must go, in layout units, before its release has an effect. Closing needs the
 * longer way, as it is harder to undo than expanding.
 */
const DRAG_TO_CLOSE = 80;
const DRAG_TO_EXPAND = 20;

interface BottomSheetProps {
  visible: boolean;
  /** Asked for by the close cross, a drag down, the back button and a tap outside. */
  onClose(): void;
  /** With a title, the sheet has a header row with a close cross. */
  title?: string;
  /**
   * Sits in the header row, so it is not drawn without a `title`.
   */
  headerRight?: ReactNode;
  /** Without it the sheet is as high as its content. It shrinks to make room for the keyboard. */
  height?: number;
  /** What a drag up raises `height` to. */
  expandedHeight?: number;
  /**
   * True by default. False disables the tap outside and leaves the other ways of closing.
   */
  closeOnBackdrop?: boolean;
  /** False for a sheet that would lose too much by a slip of the finger. */
  draggable?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

export function BottomSheet(props: BottomSheetProps) {
  const { visible, onClose, closeOnBackdrop = true } = props;
  return (
    <Overlay
      visible={visible}
      animation="slide"
      backdropOpacity={0.4}
      onRequestClose={onClose}
      onBackdropPress={closeOnBackdrop ? onClose : undefined}
    >
      <Sheet {...props} />
    </Overlay>
  );
}

/**
 * The drag handlers sit on the handle and header alone, so touches on the content do not move the
 * sheet. Without `draggable` the handlers are left out and the handle turns invisible but keeps
 * its space.
 */
function Sheet({ onClose, title, headerRight, height, expandedHeight, ...props }: BottomSheetProps) {
  const { draggable = true, style, children } = props;
  const insets = useSafeAreaInsets();
  // Created once and changed in place, so the sheet can follow the finger without rendering.
  const [drag] = useState(() => new Animated.Value(0));
  const [isExpanded, setExpanded] = useState(false);
  const panHandlers = useMemo(
    () =>
      swipeHandlers({
        // Smaller movements are not taken as a swipe, which leaves room for an unsteady tap on the
        // close cross.
        isSwipe: ({ dy }) => Math.abs(dy) > 6,
        // The sheet follows a drag downwards only. An upward drag shows no movement until its
        // release changes the height.
        onMove: ({ dy }) => drag.setValue(Math.max(0, dy)),
        onEnd({ dy }) {
          // A `dy` of -30 expands the sheet if there is an `expandedHeight`. A `dy` of 100 returns
          // an expanded sheet to `height` and closes one that is not expanded, so closing from the
          // expanded state takes two drags. A `dy` of 50 does neither.
          if (dy < -DRAG_TO_EXPAND) setExpanded(expandedHeight !== undefined);
          else if (dy > DRAG_TO_CLOSE && isExpanded) setExpanded(false);
          else if (dy > DRAG_TO_CLOSE) onClose();
          // Runs after every outcome, or the sheet would stay shifted down by the drag when it is
          // lowered or when the caller keeps it open.
          Animated.spring(drag, { toValue: 0, bounciness: 0, useNativeDriver }).start();
        },
      }),
    [drag, onClose, expandedHeight, isExpanded],
  );

  return (
    <KeyboardAvoidingView
      behavior="padding"
      style={[styles.area, { paddingTop: insets.top + normalizePixel(20) }]}
    >
      <Animated.View
        role="dialog"
        aria-label={title}
        style={[
          styles.sheet,
          {
            height: isExpanded ? expandedHeight : height,
            paddingBottom: insets.bottom,
            transform: [{ translateY: drag }],
          },
          style,
        ]}
      >
        <View {...(draggable && panHandlers)}>
          <View style={[styles.handle, !draggable && styles.hidden]} />
          {title !== undefined && (
            <View style={styles.header}>
              <View style={styles.side}>
                <IconButton
                  icon="close"
                  label={translate("Close")}
                  color={Palette.color.COLOR_BLACK}
                  onPress={onClose}
                />
              </View>
              <AppText role="heading" font="bold" size={16} centered numberOfLines={2} style={styles.title}>
                {title}
              </AppText>
              <View style={[styles.side, styles.right]}>{headerRight}</View>
            </View>
          )}
        </View>
        {children}
        <KeyboardToolbarRoom />
      </Animated.View>
    </KeyboardAvoidingView>
  );
}

/**
 * `box-none` lets touches beside the sheet pass through the full-size area to what lies behind it.
 * The two header sides share a minimum width, so the title stays centred while `headerRight` is no
 * wider than that.
 */
const styles = StyleSheet.create({
  area: { flex: 1, justifyContent: "flex-end", pointerEvents: "box-none" },
  sheet: {
    flexShrink: 1,
    overflow: "hidden",
    borderTopLeftRadius: normalizePixel(20),
    borderTopRightRadius: normalizePixel(20),
    backgroundColor: Palette.color.COLOR_WHITE,
  },
  handle: {
    alignSelf: "center",
    width: normalizePixel(36),
    height: 4,
    marginVertical: normalizePixel(10),
    borderRadius: 2,
    backgroundColor: Palette.color.COLOR_VERY_LIGHT_PINK,
  },
  hidden: { opacity: 0 },
  header: {
    flexDirection: "row",
    alignItems: "center",
    paddingHorizontal: normalizePixel(16),
    paddingBottom: normalizePixel(8),
  },
  side: { minWidth: normalizePixel(64), alignItems: "flex-start" },
  right: { alignItems: "flex-end" },
  title: { flex: 1 },
});
