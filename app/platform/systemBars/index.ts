/*
 * Colours the system's window; an empty colour goes over as null, which clears it.
 */
import { setBackgroundColorAsync } from "expo-system-ui";
import type { SystemBars } from "./types";

export const systemBars: SystemBars = {
  setWindowColor: (color) => setBackgroundColorAsync(color || null),
};
