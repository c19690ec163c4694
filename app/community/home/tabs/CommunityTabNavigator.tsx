/*
 * Shows one community as a bar of four tabs: its home page, the communities below it, its
 * notifications and its group talk. The community from the route's parameters becomes the initial
 * parameters of each tab and also reaches the tab icons, where the first tab turns it into a logo.
 * The bar shows no text, so each label serves accessibility alone.
 */
import { createBottomTabNavigator } from "@react-navigation/bottom-tabs";
import { StyleSheet } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { communityChatTabs } from "@/chat/lists/routes";
import { CommunityNotificationList } from "@/community/home/notifications/CommunityNotificationList";
import { CommunityHome } from "@/community/home/page/CommunityHome";
import { SubCommunity } from "@/community/home/tree/SubCommunity";
import { AppText } from "@/components/AppText";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { screenFrame } from "@/components/frames/screenFrame";
import type { IconName } from "@/components/Icon";
import { Constant } from "@/core/Constant";
import { translate } from "@/core/i18n/translate";
import { normalizePixel, ScreenMetrics } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { NavigationService } from "@/navigation/NavigationService";
import type { ParamList, ScreenProps } from "@/navigation/routeParams";
import { device } from "@/platform/device";
import { CommunityTabIcon } from "./CommunityTabIcon";

/**
 * Typed with the app-wide parameter list, so the tab names and their initial parameters are
 * checked against the declared routes.
 */
const Tabs = createBottomTabNavigator<ParamList>();

/**
 * Takes the place of the group talk while `HIDE_GROUP_TALK` is set. It lives at module level
 * because a component created inside the navigator would be a new type at each render, and React
 * would remount it.
 */
const ComingSoon = () => (
  <ScreenContainer
    headerTitle="GROUPTALK"
    goBack={NavigationService.goBack}
    contentContainerStyle={styles.centred}
  >
    <AppText font="bold" centered color={Palette.color.COLOR_WARM_GREY}>
      {translate("Coming soon")}
    </AppText>
  </ScreenContainer>
);

/** One community as four bottom tabs. */
export function CommunityTabNavigator({ route }: ScreenProps<"Community">) {
  const { cmnt: community, logo, personalisedCmntInfo } = route.params;
  // On iOS the bar's own height already includes the home indicator.
  const insets = useSafeAreaInsets();
  // On Android the bottom inset is added by hand: an inset of 24 makes the bar 24 taller, while
  // iOS adds 0.
  const height = normalizePixel(ScreenMetrics.tabBarHeight) + (device.os === "android" ? insets.bottom : 0);

  // Builds the options of one tab. Leaving out `icons` is what makes the first tab show the
  // community's logo; in a pair the filled glyph comes first, for the focused state.
  const tab = (label: string, icons?: [IconName, IconName]) => ({
    tabBarAccessibilityLabel: translate(label),
    tabBarIcon: ({ focused }: { focused: boolean }) => (
      <CommunityTabIcon focused={focused} icons={icons} community={community} />
    ),
  });

  // With `backBehavior` set to "none", going back leaves the community instead of returning to an
  // earlier tab. The navigator's own header is off because the tab screens bring theirs, as
  // `ComingSoon` does. The sub community tab gets no `canCreateSubCommunity`, so it has no add
  // button. The group talk uses `getComponent`, so its chat screen is not asked for while the
  // placeholder stands in.
  return (
    <Tabs.Navigator
      screenLayout={screenFrame}
      backBehavior="none"
      screenOptions={{
        headerShown: false,
        tabBarShowLabel: false,
        tabBarStyle: [styles.bar, { height }],
        tabBarIconStyle: styles.icon,
      }}
    >
      <Tabs.Screen
        name="COMMUNITY"
        component={CommunityHome}
        initialParams={{ cmntInfo: community, logo, personalisedCmntInfo }}
        options={tab("Community")}
      />
      <Tabs.Screen
        name="SUBCOMMUNITY"
        component={SubCommunity}
        initialParams={{ community }}
        options={tab("Sub community", ["git-network", "git-network-outline"])}
      />
      <Tabs.Screen
        name="NOTIFICATION"
        component={CommunityNotificationList}
        initialParams={{ community }}
        options={tab("Notifications", ["notifications", "notifications-outline"])}
      />
      <Tabs.Screen
        name="GROUPTALK"
        getComponent={Constant.HIDE_GROUP_TALK ? () => ComingSoon : communityChatTabs.GROUPTALK}
        initialParams={{ community }}
        options={tab("Group Talk", ["chatbubbles", "chatbubbles-outline"])}
      />
    </Tabs.Navigator>
  );
}

const styles = StyleSheet.create({
  bar: { borderColor: Palette.color.COLOR_BORDER_LIGHT_GREY, backgroundColor: Palette.color.COLOR_WHITE },
  icon: { flex: 1 },
  centred: { justifyContent: "center" },
});
