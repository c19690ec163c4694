// @vitest-environment happy-dom
import { act, renderHook } from "@testing-library/react";
import { beforeEach, expect, it, vi } from "vitest";
import { files } from "@/platform/files";
import { useVoicePlayback } from "./useVoicePlayback";

/**
 * Vitest lifts `vi.mock` factories above the imports, so what they read has to come from
 * `vi.hoisted`. Every test shares this one player.
 */
const audio = vi.hoisted(() => ({
  player: {
    playing: false,
    currentStatus: { isLoaded: true, currentTime: 0, duration: 3 },
    play: vi.fn(),
    pause: vi.fn(),
    remove: vi.fn(),
    release: vi.fn(),
    addListener: vi.fn((_event: string, _listener: (status: object) => void) => ({ remove() {} })),
  },
  setAudioModeAsync: vi.fn<() => Promise<void>>(),
}));
vi.mock("expo-audio", () => ({
  setAudioModeAsync: audio.setAudioModeAsync,
  createAudioPlayer: () => audio.player,
}));
// `playing` is a plain field that no mock reset touches, so it is put back by hand.
beforeEach(() => {
  vi.resetAllMocks();
  audio.player.playing = false;
});

// The first path has no file behind it and the second case has no path at all; both must end
// without a call to `play`.
it.each(["/cache/missing.aac", undefined])("returns to idle without a file: %s", async (path) => {
  const { result } = renderHook(() => useVoicePlayback(path));
  act(result.current.toggle);
  await vi.waitFor(() => expect(result.current.isPlaying).toBe(false));
  expect(audio.player.play).not.toHaveBeenCalled();
});

it("stays silent when it is paused while starting", async () => {
  await files.writeText("/cache/voice.aac", "sound");
  let letStart = () => {};
  // A promise held open keeps the start unfinished, so that the second tap falls in the middle of
  // it.
  audio.setAudioModeAsync.mockReturnValue(
    new Promise((resolve) => {
      letStart = resolve;
    }),
  );
  const { result } = renderHook(() => useVoicePlayback("/cache/voice.aac"));
  act(result.current.toggle);
  await vi.waitFor(() => expect(audio.setAudioModeAsync).toHaveBeenCalled());
  act(result.current.toggle);
  await act(async () => letStart());
  expect(audio.player.play).not.toHaveBeenCalled();

  // One call in total shows that the new tap plays and that the interrupted start did not play
  // late as well.
  await act(async () => result.current.toggle());
  expect(audio.player.play).toHaveBeenCalledOnce();
});

it("plays on to its end when its row goes, and is released then", async () => {
  await files.writeText("/cache/voice.aac", "sound");
  const { result, unmount } = renderHook(() => useVoicePlayback("/cache/voice.aac"));
  act(result.current.toggle);
  await vi.waitFor(() => expect(audio.player.play).toHaveBeenCalled());
  // The mocked `play` does not change this field, so the test does.
  audio.player.playing = true;
  unmount();

  // The listener registered last is called directly, as the player would do after the row has
  // gone.
  const report = audio.player.addListener.mock.lastCall?.[1];
  report?.({ playing: true });
  expect(audio.player.release).not.toHaveBeenCalled();
  report?.({ playing: false, didJustFinish: true });
  expect(audio.player.remove).toHaveBeenCalledOnce();
  expect(audio.player.release).toHaveBeenCalledOnce();
});
