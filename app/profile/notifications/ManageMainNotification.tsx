/*
 * Draws the screen on which notifications are selected and deleted, with a bar of actions above
 * the tabbed list. useManageNotifications, started with the route's parameters, holds the
 * selection, the tab and the list. Taps in the bar or on a row call its functions, and the changed
 * state comes back as new labels and marks.
 */
import { StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/buttons/Touchable";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { NavigationService } from "@/navigation/NavigationService";
import type { ScreenProps } from "@/navigation/routeParams";
import { NotificationTabs } from "./NotificationTabs";
import { RecordRow } from "./RecordRow";
import { useManageNotifications } from "./useManageNotifications";

const { color: colors } = Palette;

export function ManageMainNotification({ route }: ScreenProps<"ManageMainNotification">) {
  const manage = useManageNotifications(route.params);
  const themeColor = useThemeColor();
  // ids holds the selected notifications and feeds both the count and the mark on each row.
  // deleteDisabled blocks the tap and greys the label together, so the button can't look active
  // while it is not.
  const { ids, deleteDisabled } = manage;
  // The first label depends on anySelected, so it offers "Deselect All" even when only some rows
  // are selected. The count is tested with > 0 because a bare 0 would itself be rendered, and
  // React Native does not allow text outside a text component.
  return (
    <ScreenContainer
      edgeToEdge
      headerTitle={translate("Notifications")}
      goBack={NavigationService.goBack}
      containerHeaderStyle={styles.header}
    >
      <View style={styles.bar}>
        <Touchable onPress={manage.selectAllNotifications} style={styles.control}>
          <AppText font="bold">{manage.anySelected ? "Deselect All" : "Select All"}</AppText>
        </Touchable>
        {ids.length > 0 && <AppText aria-live="polite">{`${ids.length} Selected`}</AppText>}
        <Touchable
          disabled={deleteDisabled}
          onPress={manage.deleteNotifications}
          style={[styles.control, styles.end]}
        >
          <AppText
            font="bold"
            color={deleteDisabled ? colors.COLOR_PLACEHOLDER_LIGHT_GREY : colors.COLOR_ZARNEL_DARK_GREY}
          >
            Delete
          </AppText>
        </Touchable>
      </View>
      <NotificationTabs
        tab={manage.tab}
        onChangeTab={manage.changeTab}
        hideTabs={manage.communityOnly}
        underlineColor={themeColor}
        list={manage.list}
        totalPages={manage.totalPages}
        renderRow={(record) => (
          <RecordRow
            record={record}
            isSelected={ids.includes(record.id)}
            onPress={manage.toggleNotificationSelection}
          />
        )}
      />
    </ScreenContainer>
  );
}

/**
 * Both controls have the same minimum width of 125, so the count between them stays near the
 * middle. That makes a control wider than its short label, and end therefore moves "Delete" to the
 * right edge.
 */
const styles = StyleSheet.create({
  header: { boxShadow: [] },
  bar: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "space-between",
    backgroundColor: colors.COLOR_WHITE_SIX,
  },
  control: {
    minWidth: normalizePixel(125),
    paddingVertical: normalizePixel(14),
    paddingHorizontal: normalizePixel(16),
  },
  end: { alignItems: "flex-end" },
});
