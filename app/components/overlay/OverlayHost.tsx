import { type ReactNode, useEffect, useSyncExternalStore } from "react";
import { StyleSheet, View } from "react-native";
import { onHardwareBack } from "@/platform/hardwareBack";
import { ActionSheet } from "./ActionSheet";
import { overlayStack } from "./overlayStack";
import { ToastHost } from "./ToastHost";

// The sheet is itself an overlay: drawn again with the host, it would update the host without end.
const actionSheet = <ActionSheet />;

/** Wraps the app once, inside its providers, and draws every overlay, action sheet and toast above it. */
export function OverlayHost({ children }: { children: ReactNode }) {
  const overlays = useSyncExternalStore(overlayStack.subscribe, overlayStack.get);
  const covered = overlays.length > 0;

  // Subscribing for each overlay puts this ahead of the handlers of screens opened under the one before.
  const frontId = overlays.at(-1)?.id;
  useEffect(() => {
    if (!frontId) return;
    return onHardwareBack(() => {
      overlayStack.get().at(-1)?.onRequestClose?.();
      return true;
    });
  }, [frontId]);

  return (
    <View style={styles.host}>
      <View aria-hidden={covered} collapsable={false} style={styles.app}>
        {children}
      </View>
      {overlays.map(({ id, content }, index) => (
        <View
          key={id}
          aria-hidden={index < overlays.length - 1}
          collapsable={false}
          style={StyleSheet.absoluteFill}
        >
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
