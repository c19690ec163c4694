/*
 * Draws the part of the profile above its rows: the picture with name and referral code, two
 * counts that open lists, the tab bar and, on its own tab, the rewards section. It receives the
 * whole result of useProfile as props and keeps no state, so each press goes either to one of the
 * hook's handlers or straight to navigation. The props type is taken from the hook's return type,
 * so a member renamed there fails to compile here.
 */
import { StyleSheet, View } from "react-native";
import { QuickLinkButton } from "@/community/model/widgets/QuickLinkButton";
import { AppText } from "@/components/AppText";
import { IconButton } from "@/components/buttons/IconButton";
import { Touchable } from "@/components/buttons/Touchable";
import { CommonStyles } from "@/components/CommonStyles";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { Icon, type IconName } from "@/components/Icon";
import { UnderlineTabs } from "@/components/UnderlineTabs";
import { translate } from "@/core/i18n/translate";
import { AppImages } from "@/core/look/AppImages";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { NavigationService } from "@/navigation/NavigationService";
import { ReferralRewardsSection } from "@/profile/referral/ReferralRewardsSection";
import { EditableAvatar } from "@/profile/views/EditableAvatar";
import type { useProfile } from "./useProfile";

const { color: colors } = Palette;

/** Everything above the profile's rows. */
export function ProfileHeader(held: ReturnType<typeof useProfile>) {
  // The name and code are taken ready-made from the hook, which has already applied their
  // fallbacks; the profile itself is read only for the community id and the two counts.
  const { profile, name, referralCode } = held;
  const themeColor = useThemeColor();
  // The stored id may be null, and this turns null into undefined, so the post list gets either an
  // id or no value.
  const cmntId = profile.myTheme?.cmntId ?? undefined;
  // The picture gets both the name and the pending choice, so a newly chosen picture can show
  // before it is saved. The rewards section comes last, directly under the tab bar, where the rows
  // of the market tab would otherwise begin.
  return (
    <>
      <View style={[styles.row, styles.identity]}>
        <EditableAvatar
          name={name}
          choice={held.avatarChoice}
          size={60}
          badge="camera"
          badgeColor={themeColor}
          onPress={held.changeProfileAvatar}
        />
        <View style={CommonStyles.defaultFlex}>
          <AppText font="bold" size={17} numberOfLines={3} ellipsizeMode="clip">
            {name}
          </AppText>
          <View style={[styles.row, styles.code]}>
            <AppText size={11} color={colors.COLOR_WARM_GREY} style={styles.shrinks}>
              {`${translate("Referral Code")}: ${referralCode}`}
            </AppText>
            <IconButton
              icon="copy-outline"
              size={15}
              label={translate("Copy")}
              onPress={held.copyReferralCode}
            />
          </View>
        </View>
        <QuickLinkButton
          title={translate("Edit Profile")}
          imagePath={AppImages.icon_header_write_active.img}
          style={{ viewStyle: styles.edit, imageStyle: styles.editPicture }}
          onPress={held.editProfile}
        />
      </View>
      <View style={styles.row}>
        <CountCell
          icon="newspaper-outline"
          count={profile.ownPostCount}
          label={translate("My Post")}
          onPress={() => NavigationService.navigate("HomePostList", { title: "My Post", cmntId })}
        />
        <CountCell
          icon="people-outline"
          count={profile.ownCommunityCount}
          label={translate("My Community")}
          onPress={() => NavigationService.navigate("OwnCommunityList")}
        />
      </View>
      <View style={CommonStyles.bigSectionSeparator} />
      <UnderlineTabs tabs={held.tabs} selected={held.tab} onSelect={held.selectTab} style={styles.row} />
      {held.showsRewards && <ReferralRewardsSection progress={held.progress} referralCode={referralCode} />}
    </>
  );
}

/**
 * The label arrives already translated, and the cell prints it as given.
 */
interface CountCellProps {
  icon: IconName;
  /**
   * Null and undefined both show as 0, so the cell looks the same before the profile has its
   * counts as it does for a member without posts.
   */
  count?: number | null;
  label: string;
  onPress(): void;
}

/**
 * Each cell takes an equal share of the row through flex: 1, so two cells get half the width each
 * whatever their numbers. The whole cell is the touch target, not only its text.
 */
function CountCell({ icon, count, label, onPress }: CountCellProps) {
  return (
    <Touchable onPress={onPress} style={[styles.row, styles.count]}>
      <Icon name={icon} size={20} />
      <AppText font="bold" size={16}>
        {count ?? 0}
      </AppText>
      <AppText size={13} style={styles.shrinks}>
        {label}
      </AppText>
    </Touchable>
  );
}

/**
 * In React Native a child does not shrink by default. The shrinks style lets a long referral code
 * or label wrap inside its row, where it would otherwise push its neighbours, such as the copy
 * button, out of view. The row style carries only direction and alignment, so the other styles can
 * be laid over it.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center" },
  identity: {
    gap: normalizePixel(10),
    paddingVertical: normalizePixel(16),
    paddingHorizontal: normalizePixel(14),
  },
  code: { gap: normalizePixel(4), marginTop: normalizePixel(2) },
  shrinks: { flexShrink: 1 },
  edit: { marginEnd: 0, paddingHorizontal: normalizePixel(10) },
  editPicture: { width: normalizePixel(15), height: normalizePixel(15) },
  count: {
    flex: 1,
    justifyContent: "center",
    gap: normalizePixel(6),
    paddingVertical: normalizePixel(14),
    borderTopWidth: 1,
    borderTopColor: colors.COLOR_BORDER_GREY,
  },
});
