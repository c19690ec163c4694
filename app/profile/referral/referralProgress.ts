import { translate } from "@/core/i18n/translate";
import { asList, type ServerList, type ServerNumber } from "@/core/json";
import { number } from "@/core/readFields";
import type { UserProfileInfo } from "@/core/user/UserProfileInfo";

declare module "@/core/user/UserProfileInfo" {
  interface UserProfileInfo {
    referralCode?: string | null;
    referralContent?: string | null;
    memberPoints?: ServerNumber;
    /** Expected to rise by points. */
    memberCategories?: ServerList<{
      category?: string | null;
      points?: ServerNumber;
      reward?: string | null;
    }>;
  }
}

const KNOWN_TIERS = [
  { category: "BRONZE", icon: "icon_referral_badge_bronze", title: "Bronze Tier" },
  { category: "SILVER", icon: "icon_referral_badge_silver", title: "Silver Tier" },
  { category: "GOLD", icon: "icon_referral_badge_gold", title: "Gold Tier" },
  { category: "PLATINUM", icon: "icon_referral_badge_platinum", title: "Platinum Tier" },
  { category: "DIAMOND", icon: "icon_referral_badge_diamond", title: "Diamond Tier" },
] as const;

/** A key of `AppImages`. */
export type Badge = (typeof KNOWN_TIERS)[number]["icon"];

export interface ReferralTier {
  /** A tier that the app does not know has no badge, and its own name as the title. */
  icon?: Badge;
  title: string;
  points: number;
  reward: string;
}

export interface ReferralProgress {
  memberCategories: ReferralTier[];
  iconUriCurrentCategory?: Badge;
  /** The "next" tier is the one being worked towards, or the top one once that is reached. */
  iconUriNextCategory?: Badge;
  titleNextTier: string;
  isMaxPointReached: boolean;
  pointProgressPercentage: number;
  pointsToNextCategory: number;
  messageForShareReferralButton?: string;
}

/** Gives nothing for a profile without tiers or without a count of points. */
export function computeReferralProgress(profile: UserProfileInfo | undefined): ReferralProgress | undefined {
  const tiers = asList(profile?.memberCategories).map(({ category, points, reward }): ReferralTier => {
    const known = KNOWN_TIERS.find((tier) => tier.category === category);
    return {
      icon: known?.icon,
      title: translate(known?.title ?? category),
      points: number(points) ?? 0,
      reward: reward ?? "",
    };
  });
  const top = tiers.at(-1);
  if (!top || profile?.memberPoints === undefined) return undefined;

  const points = number(profile.memberPoints) ?? 0;
  const target = tiers.find((tier) => tier.points > points) ?? top;
  const current = tiers[tiers.indexOf(target) - 1];
  const start = current?.points ?? 0;
  return {
    memberCategories: tiers,
    iconUriCurrentCategory: current?.icon,
    iconUriNextCategory: target.icon,
    titleNextTier: target.title,
    isMaxPointReached: points >= top.points,
    pointProgressPercentage: ((points - start) / (target.points - start)) * 100,
    pointsToNextCategory: target.points - points,
    messageForShareReferralButton: profile.referralContent || undefined,
  };
}
