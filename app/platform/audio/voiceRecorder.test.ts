import { beforeEach, expect, it, vi } from "vitest";
import { setUpApp } from "../../../test/setUpApp";
import { allowPlaying } from "./audioMode";
import { createVoiceRecorder } from "./voiceRecorder";

const { prepare, setMode } = vi.hoisted(() => ({ prepare: vi.fn(async () => {}), setMode: vi.fn() }));
vi.mock("expo-audio", () => {
  class AudioRecorderWeb {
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
beforeEach(() => void setMode.mockClear());
const modes = () => setMode.mock.calls.map(([{ allowsRecording }]) => allowsRecording);

it("begins a recording only once the last has ended, as that stops every recorder of an iPhone", async () => {
  let getReady = () => {};
  const ready = new Promise<void>((resolve) => {
    getReady = resolve;
  });
  prepare.mockReturnValueOnce(ready);
  const recorder = createVoiceRecorder();
  void recorder.start();
  void recorder.stop();
  const another = createVoiceRecorder();
  const next = another.start();
  await vi.waitUntil(() => prepare.mock.calls.length > 0);
  getReady();
  expect(await next).toBe(true);
  expect(modes()).toEqual([true, false, true]);
  await another.stop();
});

it("goes on when a sound begins to play, which would stop it on an iPhone", async () => {
  const recorder = createVoiceRecorder();
  await recorder.start();
  await allowPlaying();
  expect(modes()).toEqual([true]);
  await recorder.stop();
  await allowPlaying();
  expect(modes()).toEqual([true, false, false]);
});
