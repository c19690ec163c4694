import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";
import {
  getAppVersion,
  getDeviceModel,
  getDeviceType,
  getDeviceUniqueId,
  getSystemOSVersion,
} from "@/core/deviceFacts";
import { getStoredText } from "@/core/storage";
import { WebServiceURL } from "@/core/WebServiceURL";

/** What every request body carries beside the operation's own fields. */
export interface DefaultHTTPParameters {
  lang: string;
  deviceId: string;
  osVersion: string;
  deviceModel: string;
  appVersion: string;
  appName: string;
  deviceType: string;
  sessionId?: string;
  hash?: string;
}

/** The session's id, else the stored one, else "". */
export async function getSessionId(): Promise<string> {
  return AppSession.getInstance().sessionId || getStoredText(Constant.ZR_SESSION_ID);
}

/** The body with the envelope laid over it. A session id given here becomes the session's. */
export async function addDefaultHTTPParameter<Body extends object>(
  baseURL: string,
  body: Body & { deviceType?: string },
  lang?: string,
  sessionId?: string,
): Promise<Body & DefaultHTTPParameters> {
  const deviceId = await getDeviceUniqueId();
  const envelope: DefaultHTTPParameters = {
    lang: lang || (await getStoredText(Constant.ZR_LOCALE_CODE)) || "en",
    deviceId,
    osVersion: getSystemOSVersion(),
    deviceModel: getDeviceModel(),
    appVersion: getAppVersion(),
    appName: Constant.ZARNEL_APPNAME,
    deviceType: body.deviceType || getDeviceType(),
  };
  if (baseURL === WebServiceURL.POST_LOGIN_BASE_URL) {
    const id = sessionId || (await getSessionId());
    AppSession.getInstance().setSessionId(id);
    if (id) Object.assign(envelope, { sessionId: id, hash: id + deviceId });
  }
  return { ...body, ...envelope };
}
