import { asList, asText, type ServerList } from "@/core/json";
import type { WebServiceResponse } from "@/core/webService/WebServiceResponse";

export interface CustomerAddress {
  email?: string | null;
  region?: string | null;
  mobileNumber?: string | null;
}

/** A community's theme as the server sends it. */
export interface ProfileTheme {
  themeId?: number | string | null;
  version?: number | string | null;
  cmntId?: number | string | null;
  cmntTitle?: string | null;
  color1?: string | null;
  color2?: string | null;
  color3?: string | null;
  color4?: string | null;
  /** The classic splash picture. */
  icon3?: string | null;
  /** The new splash: its picture, its background and its bottom media. */
  icon4?: string | null;
  icon5?: string | null;
  icon6?: string | null;
  poweredByVariant?: number | string | null;
}

/** The "/getUserProfile" answer, stored whole. Features merge in the further fields they read. */
export interface UserProfileInfo extends WebServiceResponse {
  customerAddressBean?: CustomerAddress | null;
  customerAddress?: CustomerAddress | null;
  firstName?: string | null;
  avatar?: string | null;
  notificationFlag?: string | null;
  configList?: ServerList<{ name?: string | null; value?: string | null }>;
  applications?: ServerList<{ appName?: string | null; icon?: string | null }>;
  isCustomizedLandingPost?: boolean;
  isCommunityInterestConfigured?: boolean;
  myTheme?: ProfileTheme | null;
}

export function emailOf(profile: UserProfileInfo | undefined): string {
  return profile?.customerAddressBean?.email ?? profile?.customerAddress?.email ?? "";
}

/** The value of one of the server's switches for this member, or "". */
export function configValueOf(profile: UserProfileInfo | undefined, name: string): string {
  return asText(asList(profile?.configList).find((entry) => entry.name === name)?.value);
}
