// @vitest-environment happy-dom
import { act, renderHook, waitFor } from "@testing-library/react";
import { beforeEach, expect, it, vi } from "vitest";
import { files } from "@/platform/files";
import { useVoicePlayback } from "./useVoicePlayback";

const audio = vi.hoisted(() => ({
  player: { play: vi.fn(), pause: vi.fn(), seekTo: vi.fn() },
  setAudioModeAsync: vi.fn<() => Promise<void>>(),
}));
vi.mock("expo-audio", () => ({
  setAudioModeAsync: audio.setAudioModeAsync,
  useAudioPlayer: () => audio.player,
  useAudioPlayerStatus: () => ({ isLoaded: true, currentTime: 0, duration: 3 }),
}));
beforeEach(() => vi.resetAllMocks());

it.each(["/cache/missing.aac", undefined])("returns to idle without a file: %s", async (path) => {
  const { result } = renderHook(() => useVoicePlayback(path));
  act(result.current.toggle);
  await waitFor(() => expect(result.current.isPlaying).toBe(false));
  expect(audio.player.play).not.toHaveBeenCalled();
});

it("stays silent when it is paused while starting", async () => {
  await files.writeText("/cache/voice.aac", "sound");
  let letStart = () => {};
  audio.setAudioModeAsync.mockReturnValue(
    new Promise((resolve) => {
      letStart = resolve;
    }),
  );
  const { result } = renderHook(() => useVoicePlayback("/cache/voice.aac"));
  act(result.current.toggle);
  await waitFor(() => expect(audio.setAudioModeAsync).toHaveBeenCalled());
  act(result.current.toggle);
  await act(async () => letStart());
  expect(audio.player.play).not.toHaveBeenCalled();

  await act(async () => result.current.toggle());
  expect(audio.player.play).toHaveBeenCalledOnce();
});
