// @vitest-environment happy-dom
import {
  BaseNavigationContainer,
  createNavigationContainerRef,
  createNavigatorFactory,
  type NavigationState,
  type ParamListBase,
  StackRouter,
  TabRouter,
  useNavigationBuilder,
} from "@react-navigation/native";
import { act, render } from "@testing-library/react";
import { type ComponentType, Fragment, type ReactNode } from "react";
import { expect, it } from "vitest";
import { useOwnScreen } from "./useOwnScreen";

/**
 * The part of what `useNavigationBuilder` returns that `Screens` reads, loose enough for the stack
 * and the tabs alike.
 */
interface Built {
  state: NavigationState;
  descriptors: Record<string, { render(): ReactNode }>;
  NavigationContent: ComponentType<{ children: ReactNode }>;
}

/**
 * Draws each route in the state, covered or not. Community therefore stays mounted beneath Chat,
 * and its tab can still close it.
 */
const Screens = ({ state, descriptors, NavigationContent }: Built) => (
  <NavigationContent>
    {state.routes.map(({ key }) => (
      <Fragment key={key}>{descriptors[key]?.render()}</Fragment>
    ))}
  </NavigationContent>
);
const Stack = createNavigatorFactory(({ children }: { children: ReactNode }) => (
  <Screens {...useNavigationBuilder(StackRouter, { children })} />
))();
const Tabs = createNavigatorFactory(({ children }: { children: ReactNode }) => (
  <Screens {...useNavigationBuilder(TabRouter, { children })} />
))();

/**
 * Carries the hook's result out of the tree. It keeps the last value after `Tab` has unmounted,
 * which the second round below relies on.
 */
const own: { screen?: ReturnType<typeof useOwnScreen> } = {};
const Empty = () => null;
function Tab() {
  own.screen = useOwnScreen();
  return null;
}
const Community = () => (
  <Tabs.Navigator>
    <Tabs.Screen name="Tab" component={Tab} />
  </Tabs.Navigator>
);

it("closes the screen around a tab from under another one, and then nothing more", () => {
  const ref = createNavigationContainerRef<ParamListBase>();
  render(
    <BaseNavigationContainer ref={ref}>
      <Stack.Navigator>
        <Stack.Screen name="Home" component={Empty} />
        <Stack.Screen name="Community" component={Community} />
        <Stack.Screen name="Chat" component={Empty} />
      </Stack.Navigator>
    </BaseNavigationContainer>,
  );
  // One `act` for each step, so that the tab is drawn and has filled `own.screen` before Chat
  // covers it.
  for (const name of ["Community", "Chat"]) act(() => ref.navigate(name));
  // The first round takes Community out of Home, Community, Chat, though Chat lies on top. In the
  // second the tab is unmounted, so `send` returns before it dispatches, and Chat and Home stay.
  for (let times = 0; times < 2; times++) {
    act(() => own.screen?.close());
    expect(ref.getRootState()?.routes.map(({ name }) => name)).toEqual(["Home", "Chat"]);
  }
});
