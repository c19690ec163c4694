/*
 * Checks how a count of points is placed among three tiers at 5, 10 and 20: which tier comes next,
 * how far along the member is, and when the top is reached.
 */
import { expect, it } from "vitest";
import { computeReferralProgress } from "./referralProgress";

const memberCategories = [
  { category: "BRONZE", points: 5 },
  { category: "SILVER", points: 10 },
  { category: "GOLD", points: 20 },
];

// Progress is measured from the tier below: 7 points are 2 of the 5 between 5 and 10, so 40
// percent with 3 missing. Exactly 10 already counts as silver.
it.each([
  [null, undefined, "Bronze Tier", 0, 5],
  [4, undefined, "Bronze Tier", 80, 1],
  [7, "icon_referral_badge_bronze", "Silver Tier", 40, 3],
  [10, "icon_referral_badge_silver", "Gold Tier", 0, 10],
  [19, "icon_referral_badge_silver", "Gold Tier", 90, 1],
])("%s points work towards the next tier", (memberPoints, current, title, percent, missing) => {
  expect(computeReferralProgress({ memberCategories, memberPoints })).toMatchObject({
    iconUriCurrentCategory: current,
    titleNextTier: title,
    pointProgressPercentage: percent,
    pointsToNextCategory: missing,
    isMaxPointReached: false,
  });
});

it.each([20, 99])("%s points have reached the top tier", (memberPoints) => {
  expect(computeReferralProgress({ memberCategories, memberPoints })).toMatchObject({
    isMaxPointReached: true,
    iconUriNextCategory: "icon_referral_badge_gold",
  });
});

// Absent points give nothing, while null, as in the first row above, counts as 0.
it("gives nothing without tiers or without points", () => {
  expect(computeReferralProgress({ memberCategories })).toBeUndefined();
  expect(computeReferralProgress({ memberCategories: [], memberPoints: 3 })).toBeUndefined();
});
