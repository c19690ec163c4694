/*
 * Draws a vector icon in a 25 by 24 box, fitted into a square of `normalizePixel(25)`.
 */
import Svg, { Circle, Path, Rect } from "react-native-svg";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";

const grey = Palette.color.COLOR_PINKISH_GREY;
/**
 * The white stroke sets the person off from the briefcase, which has the same grey and is drawn
 * first so that it lies behind.
 */
const outlined = { fill: grey, stroke: Palette.color.COLOR_WHITE, strokeWidth: 1.4 };

/** A person in front of a briefcase. */
export function AssignRolesIcon() {
  const size = normalizePixel(25);
  return (
    <Svg aria-hidden width={size} height={size} viewBox="0 0 25 24">
      <Path d="M12.5 6V3h6v3" fill="none" stroke={grey} strokeWidth={1.6} strokeLinejoin="round" />
      <Rect x={7} y={5.5} width={17} height={12.5} rx={2} fill={grey} />
      <Path d="M0.7 23.3v-1.3c0-7.5 14.6-7.5 14.6 0v1.3z" {...outlined} />
      <Circle cx={8} cy={11.5} r={4.2} {...outlined} />
    </Svg>
  );
}
