import { useLayoutEffect } from "react";
import { setIsDarkTheme } from "@/store/actions/switches";
import { useAppDispatch } from "@/store/hooks";
import { useScreenInFront } from "./useScreenInFront";

/**
 * Tells the app whether the screen in front is dark, so that the system bars can follow. It speaks first: a picture
 * that is open within the screen has the last word.
 */
export function useReportDarkTheme(isDark: boolean) {
  const dispatch = useAppDispatch();
  const isInFront = useScreenInFront();
  useLayoutEffect(() => {
    if (isInFront) dispatch(setIsDarkTheme(isDark));
  }, [dispatch, isInFront, isDark]);
}
