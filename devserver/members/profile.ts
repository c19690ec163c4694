import type { MemberCall } from "../core/area";
import type { Member } from "../core/members";
import { logoPicture } from "../pictures/names";
import { themeOf } from "./themes";

declare module "../core/members" {
  interface Member {
    genderId?: number;
    personalisedMsg?: string;
    themeId?: number;
    notificationFlag?: "Y" | "N";
    isCustomizedLandingPost?: boolean;
    isCommunityInterestConfigured?: boolean;
    isScanPrambBeta?: boolean;
    /** The two prompts that the landing forces on a member (the third is an empty name). */
    mustChangePassword?: boolean;
    mustAcceptTerms?: boolean;
    /** Entries of `configList` that differ for this member. */
    switches?: Record<string, string>;
  }
}

const SWITCHES = {
  WSTimeout: "30000",
  PostViewMs: "3000",
  debug_mode: "N",
  show_trending_top: "N",
  localeEnabled: "eng,ind",
  showReportButton: "Y",
  referral_reward_enable: "Y",
  TestingValue1: process.env.DEV_SERVER_QR_KEY || "development-qr-key",
  ImfqbhzYyrac1: "development",
};

export function addressOf({ email, region, mobileNumber }: Member) {
  return { email, region, mobileNumber };
}

/** The "/getUserProfile" answer, with whatever the other areas add to it. */
export function profileToWire(call: MemberCall): object {
  const { server, state, member } = call;
  const switches: Record<string, string> = Object.assign(
    { ...SWITCHES },
    ...server.areas.map((area) => area.profileSwitches?.(call)),
    member.switches,
  );
  const referralCode = `ZR${String(member.id).padStart(5, "0")}`;
  const profile = {
    customerAddress: addressOf(member),
    customerAddressBean: addressOf(member),
    firstName: member.name,
    avatar: member.avatar,
    genderId: member.genderId ?? 0,
    personalisedMsg: member.personalisedMsg ?? "",
    activeFlag: member.awaiting ? "P" : "A",
    activation: member.awaiting ?? "EMAIL",
    myTheme: themeOf(state, member),
    notificationFlag: member.notificationFlag ?? "Y",
    isCustomizedLandingPost: member.isCustomizedLandingPost ?? false,
    isCommunityInterestConfigured: member.isCommunityInterestConfigured ?? false,
    isScanPrambBeta: member.isScanPrambBeta ?? false,
    isForcedPasswordUpdate: member.mustChangePassword ?? false,
    tncFlag: member.mustAcceptTerms ? "Y" : "N",
    showThemeOption: true,
    showLogoutOption: true,
    referralCode,
    inviteFriendContent: `Join me on zarnel! Sign up with my code ${referralCode}: ${server.origin}`,
    applications: [{ appName: "Sirenta", icon: logoPicture("bolt") }],
    configList: Object.entries(switches).map(([name, value]) => ({ name, value })),
  };
  return Object.assign(profile, ...server.areas.map((area) => area.profileFields?.(call)));
}
