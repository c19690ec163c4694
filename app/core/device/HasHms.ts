import { AppSession } from "@/core/AppSession";
import { mobileServices } from "@/platform/mobileServices";

export const HasHms = {
  isHMSAvailable: (): Promise<boolean> => mobileServices.hasHuawei(),
  isGMSAvailable: (): Promise<boolean> => mobileServices.hasGoogle(),
};

/** Asks the phone whether it has Huawei's services, and keeps the answer in the session. */
export async function probeHuaweiServices(): Promise<boolean> {
  const session = AppSession.getInstance();
  session.setHasHMS(await HasHms.isHMSAvailable());
  session.setCheckedHMS(true);
  return session.hasHMS;
}

/** The session's answer, when it has one. */
export async function hasHuaweiServices(): Promise<boolean> {
  const session = AppSession.getInstance();
  return session.checkedHMS ? session.hasHMS : HasHms.isHMSAvailable();
}
