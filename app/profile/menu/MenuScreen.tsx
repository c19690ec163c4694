/*
 * Shows the menu as a single scrolling list in two columns: the feature tiles are its items, and
 * the settings rows follow as its footer. useMenu supplies the title, the values of the switches
 * and the functions that change them. MenuScreen calls it once and spreads the result into
 * Settings, so header and rows draw on the same state.
 */
import { useRoute } from "@react-navigation/native";
import { StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { ThemedButton } from "@/components/buttons/ThemedButton";
import { TabRootFrame } from "@/components/frames/TabRootFrame";
import { BackToTopList } from "@/components/lists/BackToTopList";
import { getAppVersion } from "@/core/deviceFacts";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { NavigationService } from "@/navigation/NavigationService";
import { SettingsRow } from "@/profile/views/SettingsRow";
import { FeatureTile } from "./FeatureTile";
import { featureTiles } from "./featureTiles";
import { useMenu } from "./useMenu";

/** The "Menu" tab, which hosted pages also open as "Settings". */
export function MenuScreen() {
  const menu = useMenu();
  // Two routes share this component. Under "Settings" it was opened on top of something and gets a
  // way back; under any other name no goBack is passed.
  const goBack = useRoute().name === "Settings" ? NavigationService.goBack : undefined;
  // Heading and settings are part of the list so that they scroll along with the tiles. The titles
  // serve as keys, so no two tiles may have the same one.
  return (
    <TabRootFrame goBack={goBack} headerTitle={menu.title} headerTitleStyle={styles.title}>
      <BackToTopList
        data={featureTiles()}
        numColumns={2}
        keyExtractor={({ title }) => title}
        renderItem={({ item }) => <FeatureTile {...item} />}
        columnWrapperStyle={styles.tiles}
        showsVerticalScrollIndicator={false}
        ListHeaderComponent={<Heading title={translate("zarnel Feature")} />}
        ListFooterComponent={<Settings {...menu} />}
      />
    </TabRootFrame>
  );
}

const Heading = ({ title }: { title: string }) => (
  <AppText role="heading" font="bold" size={18} style={styles.heading}>
    {title}
  </AppText>
);

/**
 * Calls no hook of its own: calling useMenu here as well would create a second, separate set of
 * switch states.
 */
function Settings(menu: ReturnType<typeof useMenu>) {
  // offersLanguage and offersLogout start out false in useMenu, so the language row and the
  // log-out button can show only after the stored settings have been read.
  return (
    <>
      <View style={styles.band} />
      <Heading title={translate("Settings")} />
      <SettingsRow
        title={translate("Change Password")}
        onPress={() => NavigationService.navigate("ChangePassword")}
      />
      <SettingsRow
        title={translate("Backup & Restore DB")}
        onPress={() => NavigationService.navigate("BackupRestoreDB")}
      />
      <SettingsRow
        title={translate("Quick Access to Chat")}
        toggle={{ value: menu.quickAccess, onChange: menu.setQuickAccess }}
      />
      <SettingsRow
        title={translate("Allow Notifications")}
        toggle={{ value: menu.notifications, onChange: menu.setNotifications }}
      />
      <SettingsRow
        title={translate("Allow Welcome Screen")}
        toggle={{ value: menu.welcomeScreen, onChange: menu.setWelcomeScreen }}
      />
      <SettingsRow title={translate("Language")} hidden={!menu.offersLanguage} onPress={menu.openLanguage} />
      <SettingsRow
        title={translate("About & Help")}
        onPress={() => NavigationService.navigate("AboutAndHelp")}
      />
      {menu.offersLogout && (
        <ThemedButton
          title={translate("Log Out")}
          onPress={menu.confirmLogOut}
          style={{ viewStyle: styles.logOut }}
        />
      )}
      <AppText centered size={11} color={Palette.color.COLOR_WARM_GREY} style={styles.version}>
        {translate("zarnel Version ") + getAppVersion()}
      </AppText>
    </>
  );
}

/**
 * The tile rows are padded by 14 and each FeatureTile cell by another 6, which makes 20 and lines
 * the tiles up with the heading's margin of 20. Change one of the three and the others have to
 * follow.
 */
const styles = StyleSheet.create({
  title: { fontFamily: Palette.fonts.FONT_PACIFICO },
  heading: {
    marginTop: normalizePixel(16),
    marginBottom: normalizePixel(4),
    marginHorizontal: normalizePixel(20),
  },
  tiles: { paddingHorizontal: normalizePixel(14) },
  band: {
    height: normalizePixel(10),
    marginTop: normalizePixel(10),
    backgroundColor: Palette.color.COLOR_BORDER_GREY,
  },
  logOut: { alignSelf: "center", width: "90%", marginTop: normalizePixel(24) },
  version: { marginVertical: normalizePixel(20) },
});
