import { useSyncExternalStore } from "react";
import { Palette } from "@/core/look/Palette";
import { lumaIsDark } from "@/core/theme/luma";
import { themeColor } from "@/core/theme/themeColor";

/** The community's theme colour. */
export const useThemeColor = (): string => useSyncExternalStore(themeColor.subscribe, themeColor.get);

/** White or dark grey, whichever reads better on `background`. */
export const textColorOn = (background: string) =>
  lumaIsDark(background) ? Palette.color.COLOR_WHITE : Palette.color.COLOR_ZARNEL_DARK_GREY;
