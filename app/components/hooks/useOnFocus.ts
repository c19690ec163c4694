import { NavigationContext } from "@react-navigation/native";
import { useContext, useEffect } from "react";

type Navigation = NonNullable<React.ContextType<typeof NavigationContext>>;

/** Calls `action` whenever the screen comes to the front from behind another. Gives what ends that. */
function onReturn(navigation: Navigation, action: () => void) {
  // A new screen is focused before its "focus" event comes, which must not count a second time.
  let isInFront = navigation.isFocused();
  const removers = [
    navigation.addListener("focus", () => {
      if (!isInFront) action();
      isInFront = true;
    }),
    navigation.addListener("blur", () => {
      isInFront = false;
    }),
  ];
  return () => {
    for (const remove of removers) remove();
  };
}

/**
 * Runs `action` whenever the surrounding screen comes to the front, and when `action` changes while it
 * is there. Unlike `useFocusEffect` it also works outside any screen, where it counts as in front.
 */
export function useOnFocus(action: () => void) {
  const navigation = useContext(NavigationContext);
  useEffect(() => {
    if (navigation?.isFocused() ?? true) action();
    return navigation && onReturn(navigation, action);
  }, [navigation, action]);
}

/** `useOnFocus` without the first time, for what loads itself when it is first shown. */
export function useOnReturn(action: () => void, enabled = true) {
  const navigation = useContext(NavigationContext);
  useEffect(
    () => (navigation && enabled ? onReturn(navigation, action) : undefined),
    [navigation, enabled, action],
  );
}
