import * as Application from "expo-application";
import * as ExpoDevice from "expo-device";
import { getCalendars, getLocales } from "expo-localization";
import { Platform } from "react-native";
import type { Device } from "./types";

const os = Platform.OS === "ios" ? "ios" : "android";

export const device: Device = {
  os,
  osVersion: ExpoDevice.osVersion ?? String(Platform.Version),
  apiLevel: ExpoDevice.platformApiLevel ?? 0,
  model: ExpoDevice.modelName ?? "unknown",
  brand: ExpoDevice.brand ?? "unknown",
  async uniqueId() {
    if (os === "android") return Application.getAndroidId();
    // iOS has no id to give between a restart of the phone and its first unlock.
    return (await Application.getIosIdForVendorAsync()) ?? "unknown";
  },
  locales: () => getLocales().map((locale) => locale.languageTag),
  timeZone: () => getCalendars()[0].timeZone ?? "UTC",
};
