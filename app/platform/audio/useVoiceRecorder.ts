import { AudioQuality, type RecordingOptions, RecordingPresets, useAudioRecorder } from "expo-audio";
import { useMemo } from "react";
import { files } from "@/platform/files";
import { permissions } from "@/platform/permissions";
import { allowRecording } from "./audioMode";

export interface Recording {
  /** An app path in the cache. */
  path: string;
  seconds: number;
}

export interface VoiceRecorder {
  /** Asks for the microphone if need be. False when it is refused or cannot be used. */
  start(): Promise<boolean>;
  /** How long the running recording is. A phone call halts it. */
  seconds(): number;
  /** May be called while `start` is still under way. Null when nothing was recorded. */
  stop(): Promise<Recording | null>;
}

// AAC on the phones. A browser records what it can; players go by the content, not the name.
const VOICE: RecordingOptions = {
  ...RecordingPresets.HIGH_QUALITY,
  extension: ".aac",
  sampleRate: 22_050,
  numberOfChannels: 1,
  bitRate: 32_000,
  android: { outputFormat: "aac_adts", audioEncoder: "aac" },
  ios: { ...RecordingPresets.HIGH_QUALITY.ios, audioQuality: AudioQuality.LOW },
};

export function useVoiceRecorder(): VoiceRecorder {
  const recorder = useAudioRecorder(VOICE);

  return useMemo(() => {
    let started: Promise<boolean> | undefined;

    // Only the phones' recorders know it by the first name while they run.
    const seconds = () => recorder.currentTime || recorder.getStatus().durationMillis / 1000;

    async function begin() {
      if ((await permissions.request("microphone")) !== "granted") return false;
      await allowRecording(true);
      try {
        await recorder.prepareToRecordAsync();
        recorder.record();
      } catch (error) {
        // Another app may have the microphone. Android prepares a recorder only once before it is stopped.
        await recorder.stop().catch(() => {});
        await allowRecording(false);
        throw error;
      }
      return true;
    }

    async function end() {
      const length = seconds();
      await recorder.stop().finally(() => allowRecording(false));
      return recorder.uri
        ? { path: await files.importUri(recorder.uri, "voice.aac"), seconds: length }
        : null;
    }

    return {
      async start() {
        started ??= begin().catch(() => false);
        const isRecording = await started;
        if (!isRecording) started = undefined;
        return isRecording;
      },
      seconds,
      async stop() {
        const pending = started;
        started = undefined;
        return (await pending) ? end().catch(() => null) : null;
      },
    };
  }, [recorder]);
}
