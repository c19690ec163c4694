import { InteractionManager } from "react-native";

const BATCH_MS = 16;

/**
 * Lists draw further rows in an idle callback, which the browser may put off for good: the list then
 * stops short and never pages. With a deadline, that work runs on a timer.
 */
export function tuneListScheduling(): void {
  InteractionManager.setDeadline(BATCH_MS);
}
