/*
 * Describes the browser as a phone whose system the "os" launch parameter picks: "ios" gives
 * version 18.0 with API level 0, anything else Android 14 with level 34.
 */
import { random } from "@/platform/random";
import { launchParameter } from "@/platform/standIn/launchParameter.web";
import { storedValue } from "@/platform/standIn/storedValue.web";
import type { Device } from "./types";

const os = launchParameter("os") === "ios" ? "ios" : "android";
const storedId = storedValue("deviceId", "");

export const device: Device = {
  os,
  osVersion: os === "ios" ? "18.0" : "14",
  apiLevel: os === "ios" ? 0 : 34,
  model: "Browser",
  brand: "Browser",
  async uniqueId() {
    // Made at the first call and then stored, so later calls give the same id.
    if (!storedId.get()) storedId.set(random.uuid());
    return storedId.get();
  },
  locales: () => [...navigator.languages],
  timeZone: () => Intl.DateTimeFormat().resolvedOptions().timeZone,
};
