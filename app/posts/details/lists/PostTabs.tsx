import { type BottomTabBarProps, createBottomTabNavigator } from "@react-navigation/bottom-tabs";
import { StyleSheet, View } from "react-native";
import type { CommunityParams } from "@/community/home/routes";
import { UnderlineTabButton } from "@/components/UnderlineTabButton";
import { translate } from "@/core/i18n/translate";
import { Palette } from "@/core/look/Palette";
import { MyDraftPostList } from "./MyDraftPostList";
import { MyFavPostList } from "./MyFavPostList";
import { MyPostList } from "./MyPostList";

const TABS = [
  { name: "MyPostList", title: "My Post", List: MyPostList },
  { name: "MyDraftPostList", title: "Draft Post", List: MyDraftPostList },
  { name: "MyFavPostList", title: "Favourite Post", List: MyFavPostList },
] as const;

const Tab = createBottomTabNavigator();

const renderTabRow = ({ state, descriptors, navigation }: BottomTabBarProps) => (
  <View role="tablist" style={styles.row}>
    {state.routes.map(({ key, name }, index) => (
      <UnderlineTabButton
        key={key}
        title={descriptors[key]?.options.title ?? name}
        isSelected={index === state.index}
        onPress={() => navigation.navigate(name)}
      />
    ))}
  </View>
);

/** The member's own lists under a row of tabs. Back leaves the screen from any of them. */
export function PostTabs({ withFavourites, ...community }: CommunityParams & { withFavourites?: boolean }) {
  return (
    <Tab.Navigator
      backBehavior="none"
      tabBar={renderTabRow}
      screenOptions={{ headerShown: false, tabBarPosition: "top" }}
    >
      {TABS.filter(({ List }) => withFavourites || List !== MyFavPostList).map(({ name, title, List }) => (
        <Tab.Screen key={name} name={name} options={{ title: translate(title) }}>
          {() => <List {...community} />}
        </Tab.Screen>
      ))}
    </Tab.Navigator>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", backgroundColor: Palette.color.COLOR_WHITE },
});
