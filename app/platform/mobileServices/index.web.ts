import { device } from "@/platform/device";
import { phone } from "@/platform/standIn/phone.web";
import type { MobileServices } from "./types";

export const mobileServices: MobileServices = {
  hasGoogle: async () => device.os === "android" && phone.services.get().google,
  hasHuawei: async () => device.os === "android" && phone.services.get().huawei,
};
