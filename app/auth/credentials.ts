import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";
import { convertPBEWithMD5AndDES } from "@/core/crypto/passwordCipher";
import { hasHuaweiServices } from "@/core/device/HasHms";
import { getDeviceUniqueId } from "@/core/deviceFacts";
import { getStoredText, storeAsyncStorageData } from "@/core/storage";
import { pushServiceName } from "@/core/webService/commonCalls";
import { device } from "@/platform/device";

/** The "os" of sign-ins and registrations. */
export async function getPlatformName(): Promise<string> {
  return pushServiceName(device.os === "android" && (await hasHuaweiServices()));
}

/** Nothing when none is stored, which leaves the field out of a request. */
export async function getPushToken(): Promise<string | undefined> {
  return (await getStoredText(Constant.FCM_TOKEN)) || undefined;
}

export async function encipherPassword(password: string): Promise<string> {
  return convertPBEWithMD5AndDES(password, await getDeviceUniqueId());
}

/**
 * Takes over a session that sign-up was given. Do this before storing a profile: the navigation root
 * takes a profile under a session id that is not stored yet for a finished sign-in.
 */
export async function adoptSession(sessionId = ""): Promise<void> {
  AppSession.getInstance().setSessionId(sessionId);
  await storeAsyncStorageData(Constant.ZR_SESSION_ID, sessionId);
}
