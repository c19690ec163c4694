import { AudioModule, type RecordingOptions } from "expo-audio";
import { device } from "@/platform/device";

/** For its user to release. The module's own hook releases one with its component, which can be too soon. */
export const createRecorder = ({ android, ios, web: _web, ...options }: RecordingOptions) =>
  new AudioModule.AudioRecorder({ ...options, ...(device.os === "ios" ? ios : android) });
