import { Palette } from "@/core/look/Palette";
import { createObservable } from "@/platform/support/listeners";

/** The colour of the member's community, which the whole app follows. Only `selectedTheme.ts` sets it. */
export const themeColor = createObservable<string>(Palette.color.COLOR_ZARNEL_APRICOT);
