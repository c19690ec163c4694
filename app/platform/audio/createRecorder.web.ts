/*
 * Builds the browser's recorder, where `web` options win over shared ones.
 */
import { AudioModule, type RecordingOptions } from "expo-audio";

export const createRecorder = ({ web, ...options }: RecordingOptions) =>
  new AudioModule.AudioRecorderWeb({ ...options, ...web });
