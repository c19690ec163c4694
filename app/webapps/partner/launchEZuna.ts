import { settings } from "@/core/settings";
import { asRawParameter } from "@/webapps/host/addresses";
import { LaunchURLScheme } from "./LaunchURLScheme";

export function launchEZuna(userName: string, ssoToken: string, moduleId: string): Promise<void> {
  const member = `username=${asRawParameter(userName)}&ssotoken=${asRawParameter(ssoToken)}`;
  const address = `eZUNA://login?systype=ZR&${member}&moduleid=${moduleId}`;
  return LaunchURLScheme(address, "eZUNA", "com.xqv.brisclient", settings.partnerStorePath);
}
