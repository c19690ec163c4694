/*
 * Lets the member switch notifications on or off for each community, in one section for owned
 * communities and one for followed ones. The hook holds the settings and the switches; the screen
 * adds a title search and passes presses back to it. The header button calls the hook's save, and
 * going back runs its leave.
 */
import { memo } from "react";
import { CommunityListRow } from "@/community/discovery/CommunityListRow";
import { CommunityListing, type ListingSection } from "@/community/discovery/listings/CommunityListing";
import { useTitleSearch, withTitle } from "@/community/discovery/listings/titleSearch";
import { HeaderTextButton } from "@/components/buttons/HeaderTextButton";
import { IconButton } from "@/components/buttons/IconButton";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { translate } from "@/core/i18n/translate";
import type { CommunityNotificationSetting } from "./api";
import { useNotificationSettings } from "./useNotificationSettings";

interface SettingRowProps {
  setting: CommunityNotificationSetting;
  isOn: boolean;
  /**
   * Takes a list, so that one row and "Select All" go through the same function.
   */
  switchTo(isOn: boolean, settings: CommunityNotificationSetting[]): void;
}

/**
 * Memo spares the other rows when one is switched, as long as their setting and switchTo keep
 * their identity.
 */
const SettingRow = memo(function SettingRow({ setting, isOn, switchTo }: SettingRowProps) {
  const themeColor = useThemeColor();
  // The row and its bell share this handler, so a press on either flips the setting.
  const toggle = () => switchTo(!isOn, [setting]);
  const bell = (
    <IconButton
      role="switch"
      aria-checked={isOn}
      label={setting.cmntTitle ?? ""}
      icon={isOn ? "notifications" : "notifications-off-outline"}
      size={20}
      color={themeColor}
      onPress={toggle}
    />
  );
  return (
    <CommunityListRow hideFollowButton dataItem={setting} onPressCommunityItem={toggle} buttonView={bell} />
  );
});

export function DiscoverCmntNotification() {
  const { list, owned, followed, isOn, switchTo, save, leave } = useNotificationSettings();
  // Only the keyword is used; it filters the two sections as they are now, not the rows kept from
  // when the search ran.
  const { field, keyword } = useTitleSearch(list.rows);
  const section = (
    title: string,
    settings: CommunityNotificationSetting[],
  ): ListingSection<CommunityNotificationSetting> => ({
    // "Select All" also reaches the rows that a search hides.
    heading: {
      title: translate(title),
      action: { title: translate("Select All"), onPress: () => switchTo(true, settings) },
    },
    rows: withTitle(settings, keyword),
    // The state is looked up outside the row, so a changed switch reaches the memoized row as a
    // changed prop.
    renderRow: (setting) => <SettingRow setting={setting} isOn={isOn(setting)} switchTo={switchTo} />,
  });
  return (
    <CommunityListing
      title={translate("Community Notifications")}
      goBack={leave}
      rightContent={<HeaderTextButton title={translate("SAVE")} onPress={save} />}
      search={field}
      list={list}
      sections={[section("My Community", owned), section("Followed Communities", followed)]}
      pullToRefresh={false}
    />
  );
}
