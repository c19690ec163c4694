import dayjs from "dayjs";
import { useSyncExternalStore } from "react";
import { appState } from "@/platform/appState";

const today = () => dayjs().startOf("day").valueOf();

/** Draws what depends on the day again when the member comes back on another one. */
export const useToday = () => useSyncExternalStore(appState.onChange, today);
