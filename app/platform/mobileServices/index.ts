/*
 * Asks the Google and Huawei native modules whether their services can be used, turning failures
 * into false.
 */
import { GoogleSignin } from "@react-native-google-signin/google-signin";
import { device } from "@/platform/device";
import { huawei } from "@/platform/vendors/huawei";
import type { MobileServices } from "./types";

const HUAWEI_AVAILABLE = 0;

export const mobileServices: MobileServices = {
  hasGoogle: async () =>
    device.os === "android" &&
    GoogleSignin.hasPlayServices({ showPlayServicesUpdateDialog: false }).catch(() => false),
  // A missing module gives undefined and a failed call null; neither equals 0, so both answer
  // false.
  hasHuawei: async () =>
    (await huawei.HMSAvailabilityModule?.isHuaweiMobileServicesAvailableWithoutParam().catch(() => null)) ===
    HUAWEI_AVAILABLE,
};
