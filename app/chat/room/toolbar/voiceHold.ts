import { showMultiOptionAlert } from "@/core/alerts";
import { writeLog } from "@/core/debugLog";
import { delay } from "@/core/delay";
import { requestMicrophonePermission } from "@/core/device/permissions";
import { deleteFileFromPath } from "@/core/files/localFiles";
import type { Recording, VoiceRecorder } from "@/platform/audio/voiceRecorder";
import { linking } from "@/platform/linking";
import { createObservable } from "@/platform/support/listeners";

/** People lift the finger while the last word is still being said. */
const RUN_ON_MS = 500;
const TICK_MS = 250;
const SLIDE_TO_CANCEL = 40;

export interface HoldState {
  seconds: number;
  isCancelling: boolean;
}

function showMicrophoneAlert(): void {
  showMultiOptionAlert({
    message: "Microphone access is disabled. Please enable microphone access.",
    optionsList: [
      { text: "Cancel", style: "cancel" },
      { text: "Open Settings", onPress: () => void linking.openSettings() },
    ],
  });
}

/** Hold to record, slide left to cancel. `state` has a value while a recording runs. */
export function createVoiceHold(recorder: VoiceRecorder, onRecorded: (recording: Recording) => unknown) {
  const state = createObservable<HoldState | undefined>(undefined);
  /** The finger that is down. */
  let hold: { x: number } | undefined;
  let ticker: ReturnType<typeof setInterval> | undefined;

  function change(fields: Partial<HoldState>) {
    const current = state.get();
    if (current) state.set({ ...current, ...fields });
  }

  async function finish() {
    const ended = state.get();
    if (!ended) return;
    clearInterval(ticker);
    state.set(undefined);
    const recording = await recorder.stop();
    if (!recording) return;
    if (ended.isCancelling || recording.seconds < 1) await deleteFileFromPath(recording.path);
    else await onRecorded(recording);
  }

  return {
    state,

    async press() {
      const thisHold = { x: 0 };
      hold = thisHold;
      // A finger that has slipped off and is back at once speaks on.
      if (state.get()) return;
      if (!(await requestMicrophonePermission())) return showMicrophoneAlert();
      // Answering the permission question takes the finger off the button.
      if (hold !== thisHold) return;
      state.set({ seconds: 0, isCancelling: false });
      if (!(await recorder.start())) {
        writeLog("[CHATROOM] the recorder did not start");
        if (hold !== thisHold) return;
        hold = undefined;
        return state.set(undefined);
      }
      if (!state.get()) return;
      clearInterval(ticker);
      ticker = setInterval(() => change({ seconds: Math.floor(recorder.seconds()) }), TICK_MS);
    },

    slide(step: number) {
      if (!hold) return;
      hold.x += step;
      change({ isCancelling: hold.x < -SLIDE_TO_CANCEL });
    },

    async release() {
      if (!hold) return;
      hold = undefined;
      const current = state.get();
      if (!current) return;
      if (!current.isCancelling) await delay(RUN_ON_MS);
      if (!hold) await finish();
    },

    /** On leaving: drops a recording whose finger is still down. One that only runs on is sent all the same. */
    async abandon() {
      if (!hold) return;
      hold = undefined;
      change({ isCancelling: true });
      await finish();
    },
  };
}
