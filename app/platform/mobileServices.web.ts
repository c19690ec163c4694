import { device } from "./device";
import type { MobileServices } from "./mobileServices.types";
import { phone } from "./standIn/phone.web";

export const mobileServices: MobileServices = {
  hasGoogle: async () => device.os === "android" && phone.services.get().google,
  hasHuawei: async () => device.os === "android" && phone.services.get().huawei,
};
