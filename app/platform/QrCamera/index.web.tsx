/*
 * Shows the browser's camera in a video element and looks for a QR code in it every 300 ms. Texts
 * also come from `phoneEvents.scan` and, if no camera could be opened, from an input field. They
 * all pass through `report`, which drops empty text and gives the same string as `text` and `raw`.
 */
import { useEffect, useEffectEvent, useRef, useState } from "react";
import { StyleSheet, TextInput, View } from "react-native";
import { readQrCode } from "@/platform/qrDecoder/readQrCode.web";
import { phoneEvents } from "@/platform/standIn/phone.web";
import type { QrCameraProps } from "./types";

const LOOK_INTERVAL_MS = 300;

export function QrCamera({ onScan, style }: QrCameraProps) {
  const video = useRef<HTMLVideoElement>(null);
  const [lacksCamera, setLacksCamera] = useState(false);
  const report = (text: string) => text && onScan({ text, raw: text });
  // The effects below run only on mount. The effect event lets them reach the `onScan` of the
  // latest render.
  const reportSeen = useEffectEvent(report);

  useEffect(() => phoneEvents.scan.add((text) => reportSeen(text)), []);

  useEffect(() => {
    const camera = navigator.mediaDevices
      .getUserMedia({ video: { facingMode: "environment" } })
      .catch(() => null);
    void camera.then((stream) => {
      if (video.current) video.current.srcObject = stream;
      setLacksCamera(stream === null);
    });
    const timer = setInterval(async () => {
      const preview = video.current;
      // The width is 0 until the stream's metadata has arrived, so there is no picture to read
      // before that.
      if (!preview?.videoWidth) return;
      const text = await readQrCode(preview, preview.videoWidth, preview.videoHeight);
      // Reading takes time, and the view may be gone by now, which leaves the ref null.
      if (video.current) reportSeen(text);
    }, LOOK_INTERVAL_MS);
    return () => {
      clearInterval(timer);
      // Waiting for the promise also stops a camera that is granted only after the unmount.
      void camera.then((stream) => {
        for (const track of stream?.getTracks() ?? []) track.stop();
      });
    };
  }, []);

  return (
    <View style={[styles.frame, style]} testID="qr-camera">
      <video ref={video} autoPlay muted playsInline style={PREVIEW} />
      {lacksCamera && (
        <TextInput
          accessibilityLabel="Text of a QR code"
          placeholder="No camera: type a code's text, then Enter"
          style={styles.input}
          onSubmitEditing={({ nativeEvent }) => report(nativeEvent.text)}
        />
      )}
    </View>
  );
}

const PREVIEW = { position: "absolute", width: "100%", height: "100%", objectFit: "cover" } as const;

const styles = StyleSheet.create({
  frame: { backgroundColor: "#16161a" },
  // Between the close button and the square to aim with.
  input: {
    margin: 24,
    marginTop: 96,
    padding: 12,
    borderRadius: 8,
    backgroundColor: "#fff",
    position: "relative",
  },
});
