import { onFrameMessage } from "@/platform/standIn/frameMessages.web";
import { createObservable } from "@/platform/support/listeners";
import type { AppState, AppStateStatus } from "./types";

// Not tied to the tab's visibility: two members in two windows must both stay connected.
const status = createObservable<AppStateStatus>("active");

onFrameMessage("appState", (value) => {
  if (value === "active" || value === "inactive" || value === "background") status.set(value);
});

export const appState: AppState = { current: status.get, onChange: status.subscribe };
