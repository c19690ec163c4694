import { type ReactNode, useEffect, useSyncExternalStore } from "react";
import { StyleSheet, View } from "react-native";
import { onHardwareBack } from "@/platform/hardwareBack";
import { ActionSheet } from "./ActionSheet";
import { frontOverlay, overlayStack } from "./overlayStack";
import { ToastHost } from "./ToastHost";

// The sheet is itself an overlay: drawn again with the host, it would update the host without end.
const actionSheet = <ActionSheet />;

/** Wraps the app once, inside its providers, and draws every overlay, action sheet and toast above it. */
export function OverlayHost({ children }: { children: ReactNode }) {
  const overlays = useSyncExternalStore(overlayStack.subscribe, overlayStack.get);
  const frontId = frontOverlay(overlays)?.id;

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
      <View aria-hidden={frontId !== undefined} collapsable={false} style={styles.app}>
        {children}
      </View>
      {overlays.map(({ id, content }) => (
        <View key={id} aria-hidden={id !== frontId} collapsable={false} style={StyleSheet.absoluteFill}>
          {content}
        </View>
      ))}
      {actionSheet}
      <ToastHost />
    </View>
  );
}

const styles = StyleSheet.create({
  host: { flex: 1, overflow: "hidden" },
  app: { flex: 1 },
});
