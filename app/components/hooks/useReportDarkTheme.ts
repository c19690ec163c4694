import { useCallback } from "react";
import { setIsDarkTheme } from "@/store/actions/switches";
import { useAppDispatch } from "@/store/hooks";
import { useOnFocus } from "./useOnFocus";

/** Tells the app whether the screen in front is dark, so that the system bars can follow. */
export function useReportDarkTheme(isDark: boolean) {
  const dispatch = useAppDispatch();
  useOnFocus(useCallback(() => void dispatch(setIsDarkTheme(isDark)), [dispatch, isDark]));
}
