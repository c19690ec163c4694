import { createBottomTabNavigator } from "@react-navigation/bottom-tabs";
import type { ComponentType } from "react";
import type { ParamList, ScreenProps } from "@/navigation/routeParams";

const Tabs = createBottomTabNavigator<ParamList>();

interface LandingProps {
  NewsFeed: ComponentType;
  WebApp: ComponentType<ScreenProps<"WEBAPP">>;
}

/** The tab host that a signed-in member lands on. */
export function Landing({ NewsFeed, WebApp }: LandingProps) {
  return (
    <Tabs.Navigator screenOptions={{ headerShown: false }}>
      <Tabs.Screen name="News Feed" component={NewsFeed} />
      <Tabs.Screen
        name="WEBAPP"
        component={WebApp}
        initialParams={{ initialRouteName: "PebloProfileScreen" }}
      />
    </Tabs.Navigator>
  );
}
