import { beforeEach, expect, it, vi } from "vitest";
import { files } from "@/platform/files";
import { phone } from "@/platform/standIn/phone.web";
import { setUpApp } from "../../../../test/setUpApp";
import { createVoiceHold } from "./voiceHold";

const app = setUpApp();
// The permissions are shared between tests, and the last one denies the microphone.
beforeEach(() => phone.permissions.set({}));

function setUp(seconds: number) {
  const path = files.temporaryPath("voice.aac");
  // Writes a real file, so that a test can see whether the recording was kept.
  const recorder = {
    start: vi.fn(() => files.writeText(path, "sound").then(() => true)),
    seconds: () => seconds,
    stop: async () => ({ path, seconds }),
  };
  const sent = vi.fn();
  return { hold: createVoiceHold(recorder, sent), recorder, sent, path };
}

it.each([
  ["a plain hold", 3, [], true],
  ["a slide left and back", 3, [-90, 80], true],
  ["a slide left", 3, [-90], false],
  ["less than a second", 0.8, [], false],
])("%s: sends and keeps the file only when meant", async (_, seconds, slides, isSent) => {
  const { hold, sent, path } = setUp(seconds);
  await hold.press();
  for (const step of slides) hold.slide(step);
  await hold.release();
  // Sending and keeping go together, so one flag stands for both; the state is empty again in
  // every case.
  expect([sent.mock.calls.length === 1, await files.exists(path), hold.state.get()]).toEqual([
    isSent,
    isSent,
    undefined,
  ]);
});

it.each([
  ["goes on with the same message", [], 1],
  ["begins another after a cancelled one", [-90], 2],
])("a finger that is back at once %s", async (_, slides, recordings) => {
  const { hold, recorder, sent } = setUp(3);
  await hold.press();
  for (const step of slides) hold.slide(step);
  // Not awaited yet, so that the next press falls into the middle of the release.
  const lifting = hold.release();
  await hold.press();
  await lifting;
  expect(hold.state.get()).toMatchObject({ isCancelling: false });
  await hold.release();
  // Without a slide, both presses share one recording; after -90 there are two, of which only the
  // second is sent.
  expect([recorder.start.mock.calls.length, sent.mock.calls.length]).toEqual([recordings, 1]);
});

it("records nothing when the microphone is refused, or granted after the finger was lifted", async () => {
  const { hold, recorder } = setUp(3);
  await Promise.all([hold.press(), hold.release()]);
  phone.permissions.set({ microphone: "denied" });
  await hold.press();
  await hold.release();
  expect(recorder.start).not.toHaveBeenCalled();
  // The list must match in length too, so the hold that was lifted early raised no alert.
  expect(app.alerts()).toMatchObject([{ message: expect.stringContaining("Microphone access is disabled") }]);
});
