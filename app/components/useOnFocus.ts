import { NavigationContext } from "@react-navigation/native";
import { useContext, useEffect } from "react";

/**
 * Runs `action` whenever the surrounding screen comes to the front, and when `action` changes while it
 * is there. Unlike `useFocusEffect` it also works outside any screen, where it counts as in front.
 */
export function useOnFocus(action: () => void) {
  const navigation = useContext(NavigationContext);
  useEffect(() => {
    if (navigation?.isFocused() ?? true) action();
    return navigation?.addListener("focus", () => action());
  }, [navigation, action]);
}
