/*
 * Shows a menu that leads to the community settings screens. A constant table holds the icon,
 * route and texts of each entry, and the screen turns the entries into rows in the order of the
 * table. Adding a screen to the menu takes one more entry and no change to the components.
 */
import { ScrollView, StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/buttons/Touchable";
import { CommonStyles } from "@/components/CommonStyles";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { Icon } from "@/components/Icon";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { NavigationService } from "@/navigation/NavigationService";

// biome-ignore format: a table reads better in rows
const MENU = [
  { icon: "pin-outline", route: "ManagePinCommunity", title: "Pinned Community", subtitle: "Pinned community will be shown on your home" },
  { icon: "people-outline", route: "DiscoverManageCommunity", title: "Manage Community", subtitle: "Manage your followed community" },
  { icon: "notifications-outline", route: "DiscoverCmntNotification", title: "Community Notifications", subtitle: "Select community for notification" },
  { icon: "heart-outline", route: "CustomiseInterest", title: "Customize Your Interests", subtitle: "Making content relatable to your interests" },
] as const;

/**
 * The props are the type of a table entry, and because the table is constant, icon and route keep
 * their literal types for the icon and the navigation call. Texts are translated here, at render
 * time, since the table is built when the module loads. The title also labels the whole row, which
 * is a single touch target.
 */
function PreferenceMenuRow({ icon, route, title, subtitle }: (typeof MENU)[number]) {
  return (
    <Touchable label={translate(title)} onPress={() => NavigationService.navigate(route)} style={styles.row}>
      <Icon name={icon} size={25} color={Palette.color.COLOR_ZARNEL_DARK_GREY} />
      <View style={CommonStyles.defaultFlex}>
        <AppText font="bold" size={20}>
          {translate(title)}
        </AppText>
        <AppText size={12} color={Palette.color.COLOR_WARM_GREY}>
          {translate(subtitle)}
        </AppText>
      </View>
      <Icon name="chevron-forward" size={20} color={Palette.color.COLOR_PLACEHOLDER_LIGHT_GREY} />
    </Touchable>
  );
}

export function CommunitiesPreferences() {
  // The route doubles as the React key, so two entries must not lead to the same route.
  return (
    <ScreenContainer
      edgeToEdge
      headerTitle={translate("My Communities Preferences")}
      goBack={NavigationService.goBack}
    >
      <ScrollView>
        {MENU.map((entry) => (
          <PreferenceMenuRow key={entry.route} {...entry} />
        ))}
      </ScrollView>
    </ScreenContainer>
  );
}

/**
 * The texts between the two icons take up the remaining width, which keeps the chevrons aligned at
 * the end of the rows.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: normalizePixel(12),
    paddingHorizontal: normalizePixel(20),
    paddingVertical: normalizePixel(14),
    borderBottomWidth: 1,
    borderColor: Palette.color.COLOR_BORDER_LIGHT_GREY,
    backgroundColor: Palette.color.COLOR_WHITE,
  },
});
