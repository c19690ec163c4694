/*
 * Draws the referral part of the profile: how far the member is from the next tier, a button that
 * shares the referral code, and a list of the tiers. The figures come ready in a ReferralProgress,
 * and only the bar's percentage is still rounded and clamped here. Without progress just the
 * heading and the share button remain; at the top tier a final notice replaces both heading and
 * bar.
 */
import { Image } from "expo-image";
import { StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { ThemedButton } from "@/components/buttons/ThemedButton";
import { CommonStyles } from "@/components/CommonStyles";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { inBackground } from "@/core/debugLog";
import { translate } from "@/core/i18n/translate";
import { AppImages } from "@/core/look/AppImages";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { share } from "@/platform/share";
import type { Badge, ReferralProgress, ReferralTier } from "./referralProgress";

const { color: colors } = Palette;

export function ReferralRewardsSection({
  progress,
  referralCode,
}: {
  progress?: ReferralProgress;
  referralCode: string;
}) {
  // The profile's own share text wins. An empty one arrives here as undefined, because
  // computeReferralProgress turns it into that, and then the bare code is shared.
  const message = progress?.messageForShareReferralButton ?? referralCode;
  return (
    <>
      <View style={styles.section}>
        {progress?.isMaxPointReached ? (
          <TopTier {...progress} />
        ) : (
          <>
            <AppText role="heading" font="bold" size={18} centered>
              {translate("%h Referral Rewards")}
            </AppText>
            {progress && <ReferralProgressBar {...progress} />}
          </>
        )}
        <ThemedButton
          title={translate("Share my referral code: ") + referralCode}
          onPress={() => inBackground("share", () => share.text({ message }))}
        />
      </View>
      <View style={CommonStyles.bigSectionSeparator} />
      {progress && (
        <View style={styles.section}>
          <AppText role="heading" font="bold" size={16}>
            {translate("How does it work?")}
          </AppText>
          {progress.memberCategories.map((tier) => (
            <ReferralTierRow key={`${tier.title} ${tier.points}`} {...tier} />
          ))}
        </View>
      )}
    </>
  );
}

/**
 * Shown once the points reach the last tier. By then the "next" fields describe that last tier
 * itself, so its badge and title are the ones achieved.
 */
function TopTier({ iconUriNextCategory, titleNextTier }: ReferralProgress) {
  return (
    <>
      <View style={[styles.row, styles.centred]}>
        <ReferralBadgeIcon badge={iconUriNextCategory} />
        <AppText role="heading" font="bold" size={18}>
          {`${titleNextTier} ${translate("Achiever").trim()}`}
        </AppText>
      </View>
      <AppText centered size={13}>
        {translate("Final tier reached")}
      </AppText>
    </>
  );
}

/**
 * With tiers at 5 and 10 points, 7 points fill 40 percent of the bar and the caption asks for 3
 * more. Below the first tier there is no badge on the left.
 */
function ReferralProgressBar(progress: ReferralProgress) {
  const themeColor = useThemeColor();
  // Tiers that do not rise can put the figure outside the bar.
  const percent = Math.round(Math.min(Math.max(progress.pointProgressPercentage || 0, 0), 100));
  // The title goes in through a function, because a plain replacement string would have patterns
  // such as $& expanded; the number cannot contain one.
  const caption = translate("Get %s1 more referrals to earn %s2 Badge")
    .replace("%s1", String(progress.pointsToNextCategory))
    .replace("%s2", () => progress.titleNextTier);
  return (
    <>
      <View style={styles.row}>
        <ReferralBadgeIcon badge={progress.iconUriCurrentCategory} />
        <View
          role="progressbar"
          aria-label={progress.titleNextTier}
          aria-valuenow={percent}
          aria-valuemin={0}
          aria-valuemax={100}
          style={styles.track}
        >
          <View style={[styles.fill, { width: `${percent}%`, backgroundColor: themeColor }]} />
        </View>
        <ReferralBadgeIcon badge={progress.iconUriNextCategory} />
      </View>
      <AppText centered size={13}>
        {caption}
      </AppText>
    </>
  );
}

function ReferralTierRow({ icon, title, reward }: ReferralTier) {
  return (
    <View style={styles.row}>
      <ReferralBadgeIcon badge={icon} />
      <View style={CommonStyles.defaultFlex}>
        <AppText font="bold" numberOfLines={1}>
          {title}
        </AppText>
        <AppText size={12} numberOfLines={1} color={colors.COLOR_WARM_GREY}>
          {reward}
        </AppText>
      </View>
    </View>
  );
}

/**
 * A tier that the app does not know has no badge, and then nothing is drawn.
 */
function ReferralBadgeIcon({ badge }: { badge?: Badge }) {
  return badge && <Image alt="" source={AppImages[badge].img} contentFit="contain" style={styles.badge} />;
}

/**
 * The radii are half the heights, which makes the badges round and the ends of the bar
 * semicircular; the track clips its fill to that shape.
 */
const styles = StyleSheet.create({
  section: { gap: normalizePixel(14), padding: normalizePixel(20) },
  row: { flexDirection: "row", alignItems: "center", gap: normalizePixel(12) },
  centred: { justifyContent: "center" },
  badge: { width: normalizePixel(44), height: normalizePixel(44), borderRadius: normalizePixel(22) },
  track: {
    flex: 1,
    height: normalizePixel(8),
    borderRadius: normalizePixel(4),
    overflow: "hidden",
    backgroundColor: colors.COLOR_BORDER_LIGHT_GREY,
  },
  fill: { height: "100%", borderRadius: normalizePixel(4) },
});
