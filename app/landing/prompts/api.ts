import type { HtmlEntry } from "@/auth/terms/api";
import { Constant } from "@/core/Constant";
import { inBackground } from "@/core/debugLog";
import { asList, type ServerList } from "@/core/json";
import { number } from "@/core/readFields";
import { showToast } from "@/core/toast";
import { getEmailWithPrefix } from "@/core/user/currentUser";
import { refreshStoredProfile } from "@/core/user/refreshStoredProfile";
import { storeNewerProfile } from "@/core/user/storeNewerProfile";
import type { CustomerAddress, UserProfileInfo } from "@/core/user/UserProfileInfo";
import { WebServiceURL } from "@/core/WebServiceURL";
import { checkValidResponse } from "@/core/webService/checkValidResponse";
import { request } from "@/core/webService/request";
import {
  getResponseMessage,
  SESSION_EXPIRED_CODE,
  type WebServiceResponse,
} from "@/core/webService/WebServiceResponse";
import type { TncItemList } from "@/store/actions/modals";

/** The profile editor merges in what more it sends. */
export interface EditUserProfileBody {
  firstName: string;
  genderId: number;
  customerAddress: CustomerAddress;
}

declare module "@/core/user/UserProfileInfo" {
  interface UserProfileInfo {
    isForcedPasswordUpdate?: boolean;
    /** "Y" while new terms wait to be accepted. */
    tncFlag?: string | null;
    tnc?: { htmllist?: ServerList<HtmlEntry> } | null;
  }
}

declare module "@/core/webService/operations" {
  interface Operations {
    acceptHtml: { body: { htmlId: (string | number)[] }; answer: WebServiceResponse };
    editUserProfile: { body: EditUserProfileBody; answer: UserProfileInfo };
  }
}

/** The first entry is the data protection notice, the second the licence. */
export const termsOf = (profile: UserProfileInfo): TncItemList => ({
  tnc: asList(profile.tnc?.htmllist).map(({ name, id, path }) => ({
    name: name ?? "",
    id: id ?? "",
    path: path ?? "",
  })),
});

/** The answer is not read: if it was not taken, the next profile asks again. */
export function acceptTerms([privacy, licence]: TncItemList["tnc"]): void {
  const htmlId =
    privacy && licence ? [licence.id, privacy.id] : [Constant.EULA_ID, Constant.PDPA_ID].map(String);
  inBackground("terms acceptance", () => request(WebServiceURL.ACCEPTHTML, { htmlId }));
}

/** True once the name is saved and the new profile stored. A failure has been shown. */
export async function saveDisplayName(firstName: string): Promise<boolean> {
  // The rest is saved along, and may have been changed on another phone.
  const profile = await refreshStoredProfile({ onError: showToast });
  if (!profile) return false;
  const { mobileNumber, region, email } = profile.customerAddress ?? profile.customerAddressBean ?? {};
  try {
    const answer = await request(WebServiceURL.EDIT_USER_PROFILE, {
      firstName,
      genderId: number(profile.genderId) ?? 0,
      customerAddress: { mobileNumber, region, email: getEmailWithPrefix(email ?? "") },
    });
    if (answer?.responseCode === 1) {
      await storeNewerProfile({ ...answer, firstName: answer.firstName || firstName });
      return true;
    }
    // The box cannot be closed, so an expired session has to lead out of it.
    if (answer?.responseCode === SESSION_EXPIRED_CODE) checkValidResponse(answer);
    else showToast(getResponseMessage(answer));
  } catch (error) {
    showToast(error);
  }
  return false;
}
