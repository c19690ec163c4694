/*
 * Draws the overlay that the store describes and closes it by timer, either after the interval
 * given with it or shortly after the page or the member asks. Both ways dispatch the same close
 * action, and the overlay goes only when the store says that it no longer shows.
 */
import { useEffect, useState } from "react";
import { KeyboardAvoidingView, ScrollView, StyleSheet } from "react-native";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { Overlay } from "@/components/overlay/Overlay";
import { normalizePixel, ScreenMetrics } from "@/core/look/metrics";
import { device } from "@/platform/device";
import { closeModal, ModalConstant } from "@/store/actions/modals";
import { useAppDispatch, useAppSelector } from "@/store/hooks";
import { WebAppInterface } from "./WebAppInterface";

const CLOSE_DELAY_MS = 100;

/** A web page that the chat server lays over the app, in a frame of its choosing. */
export function TransparentWebModal() {
  const { isShowing, url, style, dimissInterval } = useAppSelector(
    (state) => state.transWebViewModalReducer.twv,
  );
  const themeColor = useThemeColor();
  const [isClosing, setIsClosing] = useState(false);
  // Resets the flag during rendering once the store has hidden the overlay. Left set, it would
  // close the next showing after 100 ms.
  if (isClosing && !isShowing) setIsClosing(false);
  // Only notes the wish. The timer below dispatches the close, and asking again meanwhile does not
  // restart it.
  const close = () => setIsClosing(true);
  useCloseAfter(isShowing ? dimissInterval : undefined);
  useCloseAfter(isClosing ? CLOSE_DELAY_MS : undefined);

  return (
    <Overlay visible={isShowing} animation="rise" backdropOpacity={0} onRequestClose={close}>
      <KeyboardAvoidingView
        enabled={device.os === "android"}
        behavior="padding"
        style={[styles.frame, style]}
      >
        {url ? (
          <ScrollView contentContainerStyle={styles.page}>
            <WebAppInterface
              source={{ uri: url }}
              transparent
              themeColor={themeColor}
              onCallbackManualCloseWebview={close}
            />
          </ScrollView>
        ) : null}
      </KeyboardAvoidingView>
    </Overlay>
  );
}

/** The timer ends with its showing, so that it cannot close a later overlay. */
function useCloseAfter(ms: number | undefined) {
  const dispatch = useAppDispatch();
  useEffect(() => {
    // Both undefined and 0 mean no timer, so an interval of 0 leaves the overlay open until it is
    // closed by other means.
    if (!ms) return;
    const timer = setTimeout(() => dispatch(closeModal(ModalConstant.TRANSPARENT_WEB_MODAL)), ms);
    // Runs when the delay changes as well as on unmounting. Hiding makes the delay undefined,
    // which ends the timer.
    return () => clearTimeout(timer);
  }, [dispatch, ms]);
}

/**
 * The frame has no place or size of its own. Both come from the store's style, which is laid over
 * it.
 */
const styles = StyleSheet.create({
  frame: { position: "absolute", overflow: "hidden" },
  page: { height: ScreenMetrics.screenHeight - normalizePixel(20) },
});
