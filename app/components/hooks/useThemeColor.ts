import { useCallback, useState } from "react";
import { AppSession } from "@/core/AppSession";
import { Palette } from "@/core/look/Palette";
import { lumaIsDark } from "@/core/theme/luma";
import { getThemeColor } from "@/core/theme/themeColors";
import { useOnFocus } from "./useOnFocus";

export const sessionThemeColor = () =>
  AppSession.getInstance().themeColor || Palette.color.COLOR_ZARNEL_APRICOT;

// A list of avatars asks all at once when its screen gains focus: they share one read.
let reading: Promise<string> | undefined;

function readThemeColor() {
  reading ??= getThemeColor().finally(() => {
    reading = undefined;
  });
  return reading;
}

/** The community's theme colour, renewed whenever the screen comes to the front. */
export function useThemeColor(): string {
  const [color, setColor] = useState(sessionThemeColor);
  useOnFocus(useCallback(() => void readThemeColor().then(setColor), []));
  return color;
}

/** White or dark grey, whichever reads better on `background`. */
export const textColorOn = (background: string) =>
  lumaIsDark(background) ? Palette.color.COLOR_WHITE : Palette.color.COLOR_ZARNEL_DARK_GREY;
