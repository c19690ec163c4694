import { NavigationContext } from "@react-navigation/native";
import { useContext, useEffect } from "react";

/**
 * Runs `action` whenever the surrounding screen comes to the front, and when `action` changes while it
 * is there. Unlike `useFocusEffect` it also works outside any screen, where it counts as in front.
 */
export function useOnFocus(action: () => void) {
  const navigation = useContext(NavigationContext);
  useEffect(() => {
    // A new screen is focused before its "focus" event comes, which must not count a second time.
    let isInFront = navigation?.isFocused() ?? true;
    if (isInFront) action();
    const removers = [
      navigation?.addListener("focus", () => {
        if (!isInFront) action();
        isInFront = true;
      }),
      navigation?.addListener("blur", () => {
        isInFront = false;
      }),
    ];
    return () => {
      for (const remove of removers) remove?.();
    };
  }, [navigation, action]);
}
