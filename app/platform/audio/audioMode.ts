import { setAudioModeAsync } from "expo-audio";

let isRecordingAllowed = false;

/** While recording is allowed, iOS plays through the earpiece. */
export function allowRecording(allowsRecording: boolean): Promise<void> {
  isRecordingAllowed = allowsRecording;
  return setAudioModeAsync({
    allowsRecording,
    playsInSilentMode: true,
    interruptionMode: "mixWithOthers",
    shouldPlayInBackground: false,
    shouldRouteThroughEarpiece: false,
  });
}

/** For a sound that is to play. During a recording the mode stays: an iPhone would end it, and lose its length. */
export async function allowPlaying(): Promise<void> {
  if (!isRecordingAllowed) await allowRecording(false);
}
