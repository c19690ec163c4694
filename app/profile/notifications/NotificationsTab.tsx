/*
 * Shows the member's notifications under a heading with a "Manage" button, and reacts to a tapped
 * push. The list hook supplies the rows, what has been loaded so far and the handler that opens a
 * record; NotificationTabs draws them. A push arrives as route parameters, which an effect uses
 * once and then clears. "Manage" passes the loaded records on, so that the next screen can start
 * from them.
 */
import { useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import { NotificationCategory } from "@/chat/engine/notifications/NotificationBean";
import { markGeneralNotificationRead } from "@/community/home/notifications/api";
import { useNotificationList } from "@/community/home/notifications/useNotificationList";
import { AppText } from "@/components/AppText";
import { HeaderTextButton } from "@/components/buttons/HeaderTextButton";
import { TabRootFrame } from "@/components/frames/TabRootFrame";
import { inBackground } from "@/core/debugLog";
import { translate } from "@/core/i18n/translate";
import { asText } from "@/core/json";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { NavigationService } from "@/navigation/NavigationService";
import type { ScreenProps } from "@/navigation/routeParams";
import { useAppSelector } from "@/store/hooks";
import { type NotificationTab, NotificationTabs } from "./NotificationTabs";
import { RecordRow } from "./RecordRow";

/** The notification centre. */
export function NotificationsTab({ route, navigation }: ScreenProps<"Notifications">) {
  // The profile or its theme may be missing, in which case the title is empty and the underline
  // falls back to the peach colour.
  const theme = useAppSelector((state) => state.loginReducer.profile?.myTheme);
  const [tab, setTab] = useState<NotificationTab>("Community");
  const { list, loaded, open } = useNotificationList("Notifications");

  // Follows the parameters, not the focus: a push can be tapped while this tab is in front.
  const { pushData, category } = route.params ?? {};
  // Clearing the parameters at the end runs this effect again, and the first check then stops it.
  // Each push is therefore handled once, and the next one sets the parameters anew.
  useEffect(() => {
    if (!pushData) return;
    if (category === NotificationCategory.GENERAL) {
      setTab("Community");
      const { notificationId: id } = pushData;
      // A numeric id is passed on as it is, and anything else goes through asText. The effect does
      // not wait for this request, so the tab changes and the parameters are cleared whatever its
      // outcome.
      inBackground("read mark", () => markGeneralNotificationRead(typeof id === "number" ? id : asText(id)));
    }
    // This stands outside the category check, so a push of another category is cleared as well.
    // Left in place, the parameters would be handled again when the screen is next mounted.
    navigation.setParams({ pushData: undefined, category: undefined });
  }, [navigation, pushData, category]);

  // The receiving hook takes its first page from these records and asks the server only when the
  // list is empty.
  const manage = () =>
    NavigationService.navigate("ManageMainNotification", { initialCommunityNotification: loaded });

  return (
    <TabRootFrame headerTitle={theme?.cmntTitle ?? ""} headerTitleStyle={styles.title}>
      <View style={styles.heading}>
        <AppText role="heading" font="bold" size={18}>
          {translate("Notifications")}
        </AppText>
        <HeaderTextButton title={translate("Manage")} onPress={manage} />
      </View>
      <NotificationTabs
        tab={tab}
        onChangeTab={setTab}
        underlineColor={theme?.color1 || Palette.color.COLOR_PEACH}
        list={list}
        totalPages={loaded.totalPages}
        renderRow={(record) => <RecordRow record={record} onPress={open} />}
      />
    </TabRootFrame>
  );
}

const styles = StyleSheet.create({
  title: { fontFamily: Palette.fonts.FONT_PACIFICO },
  heading: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "space-between",
    height: normalizePixel(52),
    paddingStart: normalizePixel(20),
  },
});
