import { useEffect, useMemo, useRef, useSyncExternalStore } from "react";
import { Keyboard } from "react-native";
import type { ChatRoom } from "@/chat/room/ChatRoom";
import { sendVoiceMessage } from "@/chat/room/sending/composedMessages";
import { bubbleFlagOf } from "@/chat/room/sending/ownMessages";
import { inBackground } from "@/core/debugLog";
import { createVoiceRecorder } from "@/platform/audio/voiceRecorder";
import { device } from "@/platform/device";
import { useDrag } from "@/platform/gestures/useDrag";
import { haptics } from "@/platform/haptics";
import { createVoiceHold } from "./voiceHold";

/** The running recording, if any, and the touch handlers of the microphone button. */
export function useVoiceHold(room: ChatRoom) {
  // As it was when the finger went down: a call that comes between ends bubble mode.
  const bubbleChat = useRef("");
  const hold = useMemo(
    () =>
      createVoiceHold(createVoiceRecorder(), (voice) =>
        sendVoiceMessage(room, { ...voice, bubbleChat: bubbleChat.current }),
      ),
    [room],
  );
  useEffect(() => () => inBackground("recording", hold.abandon), [hold]);

  const microphoneHandlers = useDrag({
    onStart() {
      bubbleChat.current = bubbleFlagOf(room);
      if (device.os === "ios") haptics.impact("heavy");
      Keyboard.dismiss();
      inBackground("recording", hold.press);
    },
    onMove: ({ x }) => hold.slide(x),
    onEnd: () => inBackground("recording", hold.release),
  });
  return { recording: useSyncExternalStore(hold.state.subscribe, hold.state.get), microphoneHandlers };
}
