/*
 * Fetches the server's version verdict, keeps it in the session and announces on the event bus
 * whether an update prompt is due.
 */
import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";
import { eventBus } from "@/core/eventBus";
import { storeAsyncStorageData } from "@/core/storage";
import { checkValidResponse } from "@/core/webService/checkValidResponse";
import { callZRGetValidateVersionNumber } from "@/core/webService/commonCalls";
import { isUpdatePromptDue } from "@/core/webService/VersionCheckInfo";

/** Alerts only when the server answers with a failure. Rejects when it cannot be reached. */
export async function runVersionCheck(): Promise<void> {
  const info = await callZRGetValidateVersionNumber();
  if (!info || !checkValidResponse(info)) return;

  // Set before the event goes out, so that a listener reading the session finds this answer.
  AppSession.getInstance().setForceUpdateApp(info);
  eventBus.emit(Constant.ON_APPUPDATE_CHECK, isUpdatePromptDue(info));
  // A missing value removes the key.
  await storeAsyncStorageData(Constant.LOGIN_PARAM, info.testingValue2);
}
