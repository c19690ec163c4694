import { type BarcodeType, CameraView } from "expo-camera";
import { useEffect, useRef, useState } from "react";
import { type GestureResponderEvent, StyleSheet, View } from "react-native";
import { device } from "@/platform/device";
import type { QrCameraProps } from "./types";

/** The camera's zoom runs from 0 to 1. This much of it comes with each doubling of the fingers' distance. */
const ZOOM_PER_DOUBLING = 0.15;
const REFOCUS_MS = 1500;

/** Android's scanner reads every kind of code. */
// biome-ignore format: a table reads better in rows
const ALL_TYPES: BarcodeType[] = [
  "qr", "aztec", "datamatrix", "pdf417", "code39", "code93", "code128", "codabar", "ean8", "ean13", "itf14",
  "upc_a", "upc_e",
];
const SCANNED = { barcodeTypes: device.os === "android" ? ALL_TYPES : (["qr"] satisfies BarcodeType[]) };

export function QrCamera({ onScan, style }: QrCameraProps) {
  const [zoom, setZoom] = useState(0);
  const lastSpread = useRef(0);
  // "on" focuses once and then holds, so the camera goes back to following the scene by itself.
  const [autofocus, setAutofocus] = useState<"on" | "off">("off");
  useEffect(() => {
    if (autofocus === "off") return;
    const timer = setTimeout(() => setAutofocus("off"), REFOCUS_MS);
    return () => clearTimeout(timer);
  }, [autofocus]);

  function pinch({ nativeEvent: { touches } }: GestureResponderEvent) {
    const [one, other] = touches;
    const spread = one && other ? Math.hypot(one.pageX - other.pageX, one.pageY - other.pageY) : 0;
    const change = spread && lastSpread.current && Math.log2(spread / lastSpread.current) * ZOOM_PER_DOUBLING;
    lastSpread.current = spread;
    if (change) setZoom((before) => Math.min(1, Math.max(0, before + change)));
  }

  return (
    <View
      style={style}
      onStartShouldSetResponder={() => true}
      onResponderStart={() => {
        lastSpread.current = 0;
      }}
      onResponderMove={pinch}
      onResponderRelease={() => setAutofocus("on")}
    >
      <CameraView
        style={styles.preview}
        facing="back"
        zoom={zoom}
        autofocus={autofocus}
        barcodeScannerSettings={SCANNED}
        onBarcodeScanned={({ data, raw }) => onScan({ text: data, raw: raw ?? data })}
      />
    </View>
  );
}

const styles = StyleSheet.create({ preview: { flex: 1, pointerEvents: "none" } });
