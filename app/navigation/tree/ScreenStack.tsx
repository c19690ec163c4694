import type { ParamListBase } from "@react-navigation/native";
import {
  createNativeStackNavigator,
  type NativeStackNavigationOptions,
} from "@react-navigation/native-stack";
import type { ComponentType } from "react";
import { ScreenTapGuard } from "@/components/frames/ScreenTapGuard";
import { screenFrame } from "@/components/frames/screenFrame";
import type { RouteName, RouteParams, ScreenTable } from "@/navigation/routeParams";

const Stack = createNativeStackNavigator<ParamListBase>();

const screenOptions: NativeStackNavigationOptions = {
  // Every screen draws its own header.
  headerShown: false,
  // iOS 26 would take any swipe to the right as "back", also one that turns a gallery or drags a button.
  fullScreenGestureEnabled: false,
};

const screenLayout = (screen: Parameters<typeof screenFrame>[0]) => (
  <ScreenTapGuard>{screenFrame(screen)}</ScreenTapGuard>
);

interface Props {
  screens: ScreenTable;
  initialRouteName: RouteName;
  initialParams?: Partial<RouteParams>;
  options?: { [Name in RouteName]?: NativeStackNavigationOptions };
}

/** A stack navigator over a table of screens. Each mounted copy keeps its own history. */
export function ScreenStack({ screens, initialRouteName, initialParams, options }: Props) {
  return (
    <Stack.Navigator
      screenLayout={screenLayout}
      initialRouteName={initialRouteName}
      screenOptions={screenOptions}
    >
      {(Object.keys(screens) as RouteName[]).map((name) => (
        <Stack.Screen
          key={name}
          name={name}
          // `ScreenTable` has already matched each screen with its own route's props.
          getComponent={screens[name] as () => ComponentType}
          initialParams={initialParams?.[name]}
          options={options?.[name]}
        />
      ))}
    </Stack.Navigator>
  );
}
