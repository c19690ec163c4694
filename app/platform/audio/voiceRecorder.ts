import { AudioQuality, type RecordingOptions, RecordingPresets } from "expo-audio";
import { files } from "@/platform/files";
import { permissions } from "@/platform/permissions";
import { createTurns } from "@/platform/support/turns";
import { allowRecording } from "./audioMode";
import { createRecorder } from "./createRecorder";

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

type Recorder = ReturnType<typeof createRecorder>;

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

async function begin(): Promise<Recorder | undefined> {
  if ((await permissions.request("microphone")) !== "granted") return undefined;
  await allowRecording(true);
  const recorder = createRecorder(VOICE);
  try {
    await recorder.prepareToRecordAsync();
    recorder.record();
    return recorder;
  } catch {
    // Another app may have the microphone.
    recorder.release();
    await allowRecording(false);
    return undefined;
  }
}

// Only the phones' recorders know it by the first name while they run.
const secondsOf = (recorder: Recorder) => recorder.currentTime || recorder.getStatus().durationMillis / 1000;

async function end(recorder: Recorder): Promise<Recording | null> {
  const seconds = secondsOf(recorder);
  try {
    await recorder.stop().finally(() => allowRecording(false));
    const { uri } = recorder;
    return uri ? { path: await files.importUri(uri, "voice.aac"), seconds } : null;
  } finally {
    recorder.release();
  }
}

/** Each recording has a recorder of its own until it has stopped, whatever becomes of the screen that asked for it. */
export function createVoiceRecorder(): VoiceRecorder {
  // An iPhone that is told that recording is over stops every recorder, also one that has only just begun.
  const inTurn = createTurns();
  let started: Promise<Recorder | undefined> | undefined;
  let running: Recorder | undefined;

  return {
    async start() {
      started = inTurn(begin).catch(() => undefined);
      running = await started;
      return running !== undefined;
    },
    seconds: () => (running ? secondsOf(running) : 0),
    stop() {
      const pending = started;
      return inTurn(async () => {
        const recorder = await pending;
        running = undefined;
        return recorder ? end(recorder) : null;
      }).catch(() => null);
    },
  };
}
