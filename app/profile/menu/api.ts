/*
 * Makes the menu's two server calls, saving the notification flag and logging out, and adds the
 * types they need to the shared request and profile declarations. useMenu calls both functions.
 */
import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";
import { logFailure } from "@/core/debugLog";
import { withLoadingOverlay } from "@/core/loadingOverlay";
import { navigateToLoginAsRootView } from "@/core/logout";
import { storeAsyncStorageData } from "@/core/storage";
import { WebServiceURL } from "@/core/WebServiceURL";
import { requestUnderOverlay } from "@/core/webService/checkedRequest";
import type { NoBody } from "@/core/webService/operations";
import { request } from "@/core/webService/request";
import type { WebServiceResponse } from "@/core/webService/WebServiceResponse";

/**
 * Merged into the existing interfaces by TypeScript; it adds types only and leaves nothing at run
 * time.
 */
declare module "@/core/webService/operations" {
  interface SettingChanges {
    notificationFlag?: "Y" | "N";
  }
  interface Operations {
    "/logout": { body: NoBody; answer: WebServiceResponse };
  }
}

declare module "@/core/user/UserProfileInfo" {
  interface UserProfileInfo {
    showLogoutOption?: boolean | number | string | null;
  }
}

/** False when the server has not taken it; nothing is stored then. */
export async function saveNotificationFlag(isOn: boolean): Promise<boolean> {
  const notificationFlag = isOn ? "Y" : "N";
  if (!(await requestUnderOverlay(WebServiceURL.SAVE_SETTING, { notificationFlag }))) return false;
  await storeAsyncStorageData(Constant.ALLOW_NOTIFICATION_FLAG, notificationFlag);
  return true;
}

/** Any answer signs the member out: a session that the server refuses is over as well. */
export async function logOut(): Promise<void> {
  const session = AppSession.getInstance();
  // Set before the request goes out, so that another request answered with an expired session in
  // the meantime raises no alert.
  session.isSigningOut = true;
  // A failed request is logged and leaves no answer. The login screen then stays closed, and the
  // flag is still cleared below.
  const answer = await withLoadingOverlay(() => request(WebServiceURL.LOGOUT, {})).catch((error) =>
    logFailure(WebServiceURL.LOGOUT, error),
  );
  if (answer) await navigateToLoginAsRootView();
  session.isSigningOut = false;
}
