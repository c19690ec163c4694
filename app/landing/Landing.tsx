import { createBottomTabNavigator } from "@react-navigation/bottom-tabs";
import type { ParamListBase } from "@react-navigation/native";
import type { ComponentType } from "react";
import { StyleSheet } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { Icon } from "@/components/Icon";
import { eventBus } from "@/core/eventBus";
import { normalizePixel, ScreenMetrics } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { device } from "@/platform/device";
import { ForcedPrompts } from "./prompts/ForcedPrompts";
import { TabScreen } from "./tabs/TabScreen";
import { PartnerAssistantOffered, TABS, type TabName } from "./tabs/tabSets";
import { useStartTasks } from "./tabs/useStartTasks";
import { useTabHost } from "./tabs/useTabHost";

const Tabs = createBottomTabNavigator<ParamListBase>();

const SPACE_BELOW_ANDROID_BAR = 15;

interface LandingProps {
  /** The loader of each tab's root screen. */
  screens: Record<TabName, () => unknown>;
}

/** The tab host that a signed-in member lands on. */
export function Landing({ screens }: LandingProps) {
  const { tabNames, offersAssistant } = useTabHost();
  const themeColor = useThemeColor();
  useStartTasks();

  // On iOS the bar's own height already includes the home indicator.
  const insets = useSafeAreaInsets();
  const spaceBelow = device.os === "android" ? Math.max(SPACE_BELOW_ANDROID_BAR, insets.bottom) : 0;
  const barSize = {
    height: normalizePixel(ScreenMetrics.tabBarHeight) + spaceBelow,
    paddingBottom: spaceBelow || insets.bottom,
  };

  return (
    <PartnerAssistantOffered value={offersAssistant}>
      <Tabs.Navigator
        screenLayout={(layout) => <TabScreen {...layout} />}
        backBehavior="none"
        screenOptions={{
          headerShown: false,
          tabBarStyle: [styles.bar, barSize],
          tabBarIconStyle: styles.icon,
          tabBarLabelStyle: styles.label,
          tabBarLabelPosition: "below-icon",
          tabBarAllowFontScaling: true,
          tabBarActiveTintColor: themeColor,
          tabBarInactiveTintColor: Palette.color.COLOR_PINKISH_GREY,
        }}
      >
        {tabNames.map((name) => {
          const { icon, initialParams, pressEvent } = TABS[name];
          return (
            <Tabs.Screen
              key={name}
              name={name}
              // Each feature's table has already matched the screen with its route's props.
              getComponent={screens[name] as () => ComponentType}
              initialParams={initialParams}
              listeners={{ tabPress: () => pressEvent && eventBus.emit(pressEvent, {}) }}
              options={{
                tabBarAccessibilityLabel: name,
                tabBarIcon: ({ color }) => <Icon name={icon} size={22} color={color} />,
              }}
            />
          );
        })}
      </Tabs.Navigator>
      <ForcedPrompts />
    </PartnerAssistantOffered>
  );
}

const styles = StyleSheet.create({
  bar: {
    paddingTop: normalizePixel(4),
    // The navigator sets this very key, to near black under a dark screen.
    borderColor: Palette.color.COLOR_BORDER_LIGHT_GREY,
    backgroundColor: Palette.color.COLOR_WHITE,
  },
  // The navigator's own box is a phone's, which a tablet's larger icons would outgrow.
  icon: { width: normalizePixel(31), height: normalizePixel(28) },
  label: {
    color: Palette.color.COLOR_WARM_GREY2,
    fontFamily: Palette.fonts.FONT_MULI_SEMI_BOLD,
    fontSize: normalizePixel(7),
    fontWeight: "normal",
  },
});
