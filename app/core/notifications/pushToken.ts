import { Constant } from "@/core/Constant";
import { probeHuaweiServices } from "@/core/device/HasHms";
import { handlers } from "@/core/handlers";
import { storeAsyncStorageData } from "@/core/storage";
import { callAPIUpdateDeviceToken } from "@/core/webService/commonCalls";
import { device } from "@/platform/device";
import { huaweiPush } from "@/platform/huaweiPush";

/** Fetches and stores the token of the push service that this phone has, and sends it when somebody is signed in. */
export async function refreshPushToken(): Promise<void> {
  if (device.os === "ios" || !(await probeHuaweiServices())) {
    await handlers.firebaseCheckFCMPermission?.();
    return;
  }

  const token = await huaweiPush.getToken();
  await storeAsyncStorageData(Constant.ALLOW_NOTIFICATION_FLAG, "Y");
  if (!token) return;
  callAPIUpdateDeviceToken(token, true);
  await storeAsyncStorageData(Constant.FCM_TOKEN, token);
}
