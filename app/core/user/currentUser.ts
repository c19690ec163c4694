import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";
import { asList, sameId } from "@/core/json";
import { configValueOf, emailOf } from "./UserProfileInfo";

const profile = () => AppSession.getInstance().userInfo;

export function getMyEmailAddress(): string {
  return emailOf(profile());
}

export function getUserFirstName(): string {
  return profile()?.firstName ?? "";
}

export function getUserMobileNumber(): { region: string; mobileNumber: string } {
  const address = profile()?.customerAddressBean ?? profile()?.customerAddress;
  return { region: address?.region ?? "", mobileNumber: address?.mobileNumber ?? "" };
}

export function getUserProfileConfigListValueWith(name: string): string {
  return configValueOf(profile(), name);
}

/** Whether this member gets the partner assistant's tab, links and post action. */
export const hasPartnerAssistant = () =>
  Constant.IS_PEBLO_DEMO || (Constant.ENABLE_WEBAPP && AppSession.getInstance().isPBEnabledTheme());

/** Whether the theme is that of a community with attendance codes, whose tab bar has no room for the marketplace. */
export function hasAttendanceTheme(): boolean {
  const cmntId = profile()?.myTheme?.cmntId;
  return sameId(cmntId, Constant.CMNTID_DMOS) || sameId(cmntId, Constant.CMNTID_QDX);
}

/** The icon of another app whose users can be chatted with. */
export function getApplicationIcon(appName: string): string {
  return asList(profile()?.applications).find((application) => application.appName === appName)?.icon ?? "";
}

export function getEmailWithPrefix(email: string): string {
  return email.startsWith(Constant.ZARNEL_USERID_PREFIX) ? email : Constant.ZARNEL_USERID_PREFIX + email;
}

export function getEmailWithPrefixFiltered(email: string): string {
  return email.startsWith(Constant.ZARNEL_USERID_PREFIX)
    ? email.replace(new RegExp(Constant.ZARNEL_USERID_PREFIX_REGEX), "")
    : email;
}
