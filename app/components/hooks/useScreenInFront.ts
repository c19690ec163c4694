import { NavigationContext } from "@react-navigation/native";
import { createContext, useCallback, useContext, useSyncExternalStore } from "react";

/** An independent navigation container keeps its focus while hidden, so its host says whether it shows. */
export const ContainerInFront = createContext(true);

/** Whether the surrounding screen has the focus. Outside any screen a view counts as in front. */
export function useScreenInFront(): boolean {
  const navigation = useContext(NavigationContext);
  const subscribe = useCallback(
    (onChange: () => void) => {
      const removers = [
        navigation?.addListener("focus", onChange),
        navigation?.addListener("blur", onChange),
      ];
      return () => {
        for (const remove of removers) remove?.();
      };
    },
    [navigation],
  );
  const isFocused = useSyncExternalStore(subscribe, () => navigation?.isFocused() ?? true);
  return useContext(ContainerInFront) && isFocused;
}
