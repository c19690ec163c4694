import { textColorOn } from "@/components/hooks/useThemeColor";
import { normalizePixel } from "@/core/look/metrics";

/** The `style` of a low `ThemedButton` in a colour of its own. */
export const smallButton = (color: string) => ({
  viewStyle: {
    height: normalizePixel(30),
    paddingVertical: 0,
    borderRadius: normalizePixel(10),
    backgroundColor: color,
    borderColor: color,
  },
  textStyle: { fontSize: normalizePixel(12), color: textColorOn(color) },
});
