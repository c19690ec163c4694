/*
 * Builds the large profile answer from the member, the fixed values here and what each area
 * contributes. Switches and fields are both merged in layers, where a later layer replaces an
 * earlier one of the same name. The optional member fields declared here get their defaults while
 * the answer is built, so a member may lack any of them.
 */
import type { MemberCall } from "../core/area";
import type { Member } from "../core/members";
import { logoPicture } from "../pictures/names";
import { QR_KEY } from "../qr/sampleCodes";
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
    /** One for each person who signed up with the member's code. */
    referralPoints?: number;
    /** The two prompts that the landing forces on a member (the third is an empty name). */
    mustChangePassword?: boolean;
    mustAcceptTerms?: boolean;
    /** Entries of `configList` that differ for this member. */
    switches?: Record<string, string>;
  }
}

/**
 * The base layer of `configList`. Values are strings, including numbers and flags, and an area or
 * a single member can replace them by name.
 */
const SWITCHES = {
  WSTimeout: "30000",
  PostViewMs: "3000",
  debug_mode: "N",
  show_trending_top: "N",
  localeEnabled: "eng,ind",
  showReportButton: "Y",
  referral_reward_enable: "Y",
  TestingValue1: QR_KEY,
  ImfqbhzYyrac1: "development",
};

const REFERRAL_TIERS = [
  { category: "BRONZE", points: 5, reward: "5 referrals: a RM 5 marketplace voucher" },
  { category: "SILVER", points: 10, reward: "10 referrals: a RM 15 marketplace voucher" },
  { category: "GOLD", points: 20, reward: "20 referrals: a zarnel tote bag" },
  { category: "PLATINUM", points: 50, reward: "50 referrals: two tickets to any event" },
];

/**
 * Picks three fields by name, so the password hash and other inner fields stay out of the answers
 * that use it.
 */
export function addressOf({ email, region, mobileNumber }: Member) {
  return { email, region, mobileNumber };
}

/** The "/getUserProfile" answer, with whatever the other areas add to it. */
export function profileToWire(call: MemberCall): object {
  const { server, state, member } = call;
  // The copy keeps the merge from writing into the shared `SWITCHES`. Areas come next and the
  // member's own switches last, so the latter win. `Object.assign` skips undefined, which lets an
  // area or member have none.
  const switches: Record<string, string> = Object.assign(
    { ...SWITCHES },
    ...server.areas.map((area) => area.profileSwitches?.(call)),
    member.switches,
  );
  // Member 7 gets "ZR00007". Ids longer than five digits are not cut.
  const referralCode = `ZR${String(member.id).padStart(5, "0")}`;
  const invitation = `Join me on zarnel! Sign up with my code ${referralCode}: ${server.origin}`;
  // An `awaiting` value makes the account "P" and names the way to activate it; without one the
  // account is "A" and the activation reads "EMAIL".
  const profile = {
    customerAddress: addressOf(member),
    customerAddressBean: addressOf(member),
    firstName: member.name,
    avatar: member.avatar,
    genderId: member.genderId ?? 0,
    personalisedMsg: member.personalisedMsg ?? "",
    activeFlag: member.awaiting ? "P" : "A",
    activation: member.awaiting ?? "EMAIL",
    // Whoever has the theme is past its onboarding.
    myTheme: { ...themeOf(state, member), onboardingStatus: undefined },
    notificationFlag: member.notificationFlag ?? "Y",
    isCustomizedLandingPost: member.isCustomizedLandingPost ?? false,
    isCommunityInterestConfigured: member.isCommunityInterestConfigured ?? false,
    isScanPrambBeta: member.isScanPrambBeta ?? false,
    isForcedPasswordUpdate: member.mustChangePassword ?? false,
    tncFlag: member.mustAcceptTerms ? "Y" : "N",
    showThemeOption: true,
    showLogoutOption: true,
    referralCode,
    inviteFriendContent: invitation,
    referralContent: invitation,
    memberPoints: member.referralPoints ?? 0,
    memberCategories: REFERRAL_TIERS,
    applications: [{ appName: "Sirenta", icon: logoPicture("bolt") }],
    configList: Object.entries(switches).map(([name, value]) => ({ name, value })),
  };
  // Areas may add fields or replace those above; if two areas give the same field, the later one
  // wins.
  return Object.assign(profile, ...server.areas.map((area) => area.profileFields?.(call)));
}
