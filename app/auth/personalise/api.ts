import { attempt } from "@/auth/attempt";
import { translate } from "@/core/i18n/translate";
import { showToast } from "@/core/toast";
import { WebServiceURL } from "@/core/WebServiceURL";
import { checkValidResponse } from "@/core/webService/checkValidResponse";
import { callPostLoginWS } from "@/core/webService/commonCalls";
import type { WebServiceResponse } from "@/core/webService/WebServiceResponse";
import { NavigationService } from "@/navigation/NavigationService";
import type { ThemeOption } from "./themeOptions";

export interface Personalisation {
  username: string;
  /** The avatar's stored name, or "". */
  fileName: string;
}

declare module "@/core/webService/operations" {
  /** Only the fields that are sent change. Other features merge theirs in. */
  interface SettingChanges {
    cmntId?: number | string;
    themeId?: number | string;
    firstName?: string;
    avatar?: string;
  }
  interface Operations {
    saveSetting: { body: SettingChanges; answer: WebServiceResponse };
  }
}

/** Saves name, avatar and theme, and opens the interest step only when the server has taken them. */
export async function savePersonalisation(
  { username, fileName }: Personalisation,
  theme: ThemeOption | undefined,
): Promise<void> {
  const body = {
    cmntId: theme?.cmntId ?? "",
    themeId: theme?.themeId ?? "",
    firstName: username,
    avatar: fileName,
  };
  const response = await attempt(() => callPostLoginWS(WebServiceURL.SAVE_SETTING, body), showToast);
  if (!checkValidResponse(response?.data)) return;
  NavigationService.navigate("PreLoginCustomiseInterest", {
    progressPosition: 4,
    progressLength: 5,
    title: translate("Sign Up"),
  });
}
