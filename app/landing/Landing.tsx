import { createBottomTabNavigator } from "@react-navigation/bottom-tabs";
import type { ParamList } from "@/navigation/routeParams";
import { CommunityStackScreens } from "@/navigation/tree/CommunityStackScreens";

const Tabs = createBottomTabNavigator<ParamList>();

/** The tab host that a signed-in member lands on. */
export function Landing() {
  return (
    <Tabs.Navigator screenOptions={{ headerShown: false }}>
      <Tabs.Screen name="News Feed" component={CommunityStackScreens} />
    </Tabs.Navigator>
  );
}
