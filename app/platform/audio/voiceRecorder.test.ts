/*
 * Starts, stops and starts again without waiting, against a mocked `expo-audio`, and reads the
 * order of the steps from the audio modes that were set.
 */
import { expect, it, vi } from "vitest";
import { setUpApp } from "../../../test/setUpApp";
import { createVoiceRecorder } from "./voiceRecorder";

const { prepare, setMode } = vi.hoisted(() => ({ prepare: vi.fn(async () => {}), setMode: vi.fn() }));
vi.mock("expo-audio", () => {
  class AudioRecorderWeb {
    /**
     * Not zero, so the length is taken from here and `getStatus`, which this class lacks, is not
     * called.
     */
    currentTime = 2;
    prepareToRecordAsync = prepare;
    record() {}
    async stop() {}
    release() {}
  }
  return {
    AudioModule: { AudioRecorderWeb },
    AudioQuality: {},
    RecordingPresets: { HIGH_QUALITY: {} },
    setAudioModeAsync: setMode,
  };
});
setUpApp();

it("begins a recording only once the last has ended, as that stops every recorder of an iPhone", async () => {
  let getReady = () => {};
  const ready = new Promise<void>((resolve) => {
    getReady = resolve;
  });
  // Only the first preparation hangs; the second start gets the default, which resolves at once.
  prepare.mockReturnValueOnce(ready);
  const recorder = createVoiceRecorder();
  void recorder.start();
  void recorder.stop();
  const next = recorder.start();
  await vi.waitUntil(() => prepare.mock.calls.length > 0);
  getReady();
  expect(await next).toBe(true);
  // The first start allows recording, its stop forbids it, and only then may the second start
  // allow it. Overlapping starts would give true twice in a row.
  expect(setMode.mock.calls.map(([{ allowsRecording }]) => allowsRecording)).toEqual([true, false, true]);
});
