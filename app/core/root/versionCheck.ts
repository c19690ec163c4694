import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";
import { eventBus } from "@/core/eventBus";
import { storeAsyncStorageData } from "@/core/storage";
import { checkValidResponse } from "@/core/webService/checkValidResponse";
import { callZRGetValidateVersionNumber } from "@/core/webService/commonCalls";

const { PROMPT, OPTIONAL, FORCE } = Constant.ZR_APP_UPDATE;

/** Alerts only when the server answers with a failure. Rejects when it cannot be reached. */
export async function runVersionCheck(): Promise<void> {
  const info = await callZRGetValidateVersionNumber();
  if (!info || !checkValidResponse(info)) return;

  AppSession.getInstance().setForceUpdateApp(info);
  const hasUpdate = info.upgradeOption === OPTIONAL || info.upgradeOption === FORCE;
  eventBus.emit(Constant.ON_APPUPDATE_CHECK, hasUpdate && info.prompting === PROMPT);
  await storeAsyncStorageData(Constant.LOGIN_PARAM, info.testingValue2);
}
