/*
 * Shows the back camera and reports the QR codes it reads, with the text standing in for a missing
 * raw value.
 */
import { CameraView } from "expo-camera";
import type { QrCameraProps } from "./QrCamera.types";

export function QrCamera({ onScan, style }: QrCameraProps) {
  return (
    <CameraView
      style={style}
      facing="back"
      barcodeScannerSettings={{ barcodeTypes: ["qr"] }}
      onBarcodeScanned={({ data, raw }) => onScan({ text: data, raw: raw ?? data })}
    />
  );
}
