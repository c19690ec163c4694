/*
 * Puts the member's post lists side by side as tabs, with a custom row of underlined tabs on top.
 * One array of labels drives both the tab row and the screens, and the TABS table links each label
 * to its route and its list. The community props go to every list alike.
 */
import { type BottomTabBarProps, createBottomTabNavigator } from "@react-navigation/bottom-tabs";
import type { CommunityParams } from "@/community/model/CommunityParams";
import { screenFrame } from "@/components/frames/screenFrame";
import { UnderlineTabs } from "@/components/UnderlineTabs";
import { MyDraftPostList } from "./MyDraftPostList";
import { MyFavPostList } from "./MyFavPostList";
import { MyPostList } from "./MyPostList";

/**
 * The keys are the labels handed to UnderlineTabs, and the constant assertion keeps them as exact
 * types, so a mistyped label fails to compile.
 */
const TABS = {
  "My Post": { route: "MyPostList", List: MyPostList },
  "Draft Post": { route: "MyDraftPostList", List: MyDraftPostList },
  "Favourite Post": { route: "MyFavPostList", List: MyFavPostList },
} as const;

/**
 * Created once outside the component: a navigator made during render would be a new type each
 * time, and its tabs would lose their state.
 */
const Tab = createBottomTabNavigator();

/** The member's own lists under a row of tabs. Back leaves the screen from any of them. */
export function PostTabs({ withFavourites, ...community }: CommunityParams & { withFavourites?: boolean }) {
  const tabs: (keyof typeof TABS)[] = ["My Post", "Draft Post"];
  if (withFavourites) tabs.push("Favourite Post");
  // state.index counts screens in the order they are declared, so it fits tabs only because the
  // screens below are mapped from that same array.
  const renderTabRow = ({ state, navigation }: BottomTabBarProps) => (
    <UnderlineTabs
      tabs={tabs}
      selected={tabs[state.index]}
      onSelect={(tab) => navigation.navigate(TABS[tab].route)}
    />
  );
  return (
    <Tab.Navigator
      screenLayout={screenFrame}
      backBehavior="none"
      tabBar={renderTabRow}
      screenOptions={{ headerShown: false, tabBarPosition: "top" }}
    >
      {tabs.map((tab) => {
        // A render function lets the list take the community props directly, without sending them
        // through route params. An inline component would be remounted on each render.
        const { route, List } = TABS[tab];
        return (
          <Tab.Screen key={route} name={route}>
            {() => <List {...community} />}
          </Tab.Screen>
        );
      })}
    </Tab.Navigator>
  );
}
