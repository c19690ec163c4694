import { useEffect, useMemo, useSyncExternalStore } from "react";
import { Keyboard } from "react-native";
import type { ChatRoom } from "@/chat/room/ChatRoom";
import { sendVoiceMessage } from "@/chat/room/sending/composedMessages";
import { inBackground } from "@/core/debugLog";
import { createVoiceRecorder } from "@/platform/audio/voiceRecorder";
import { device } from "@/platform/device";
import { useDrag } from "@/platform/gestures/useDrag";
import { haptics } from "@/platform/haptics";
import { createVoiceHold } from "./voiceHold";

/** The running recording, if any, and the touch handlers of the microphone button. */
export function useVoiceHold(room: ChatRoom) {
  const hold = useMemo(
    () => createVoiceHold(createVoiceRecorder(), (voice) => sendVoiceMessage(room, voice)),
    [room],
  );
  useEffect(() => () => inBackground("recording", hold.abandon), [hold]);

  const microphoneHandlers = useDrag({
    onStart() {
      if (device.os === "ios") haptics.impact("heavy");
      Keyboard.dismiss();
      inBackground("recording", hold.press);
    },
    onMove: ({ x }) => hold.slide(x),
    onEnd: () => inBackground("recording", hold.release),
  });
  return { recording: useSyncExternalStore(hold.state.subscribe, hold.state.get), microphoneHandlers };
}
