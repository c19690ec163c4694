import { type ReactNode, useEffect, useSyncExternalStore } from "react";
import { StyleSheet, View } from "react-native";
import { useStore } from "react-redux";
import { noteTap } from "@/components/frames/tapTrail";
import { isPickOpen } from "@/core/media/openPicks";
import { TapFilter } from "@/platform/gestures/TapFilter";
import type { Tap } from "@/platform/gestures/TapFilter.types";
import { onHardwareBack } from "@/platform/hardwareBack";
import type { RootState } from "@/store/RootState";
import { frontOverlay, overlayStack } from "./overlayStack";
import { ToastHost } from "./ToastHost";

/** Wraps the app once, inside its providers, and draws every overlay and toast above it. */
export function OverlayHost({ children }: { children: ReactNode }) {
  const overlays = useSyncExternalStore(overlayStack.subscribe, overlayStack.get);
  const frontId = frontOverlay(overlays)?.id;
  const store = useStore<RootState>();

  // A busy phone hands over two taps at once. The spinner, alert or picker that the first asked for is not drawn yet.
  const takesTaps = (tap: Tap) => {
    noteTap(tap);
    const { progressReducer, alertReducer } = store.getState();
    return !progressReducer.isLoading && !alertReducer.isShowing;
  };

  // Subscribing for each overlay puts this ahead of the handlers of screens opened under the one before.
  useEffect(() => {
    if (!frontId) return;
    return onHardwareBack(() => {
      frontOverlay(overlayStack.get())?.onRequestClose?.();
      return true;
    });
  }, [frontId]);

  return (
    <View style={styles.host}>
      <TapFilter
        testID="screens"
        accepts={(tap) => takesTaps(tap) && !isPickOpen()}
        aria-hidden={frontId !== undefined}
        style={styles.app}
      >
        {children}
      </TapFilter>
      {overlays.map(({ id, layer, content, isCovered }) => (
        <TapFilter
          key={id}
          accepts={(tap) => takesTaps(tap) || layer === "alert"}
          aria-hidden={id !== frontId}
          style={isCovered ? styles.covered : StyleSheet.absoluteFill}
        >
          {content}
        </TapFilter>
      ))}
      <ToastHost />
    </View>
  );
}

const styles = StyleSheet.create({
  host: { flex: 1, overflow: "hidden" },
  app: { flex: 1 },
  covered: { display: "none" },
});
