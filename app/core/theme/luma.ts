/**
 * Weighs a colour's red, green and blue into one brightness and compares it with a threshold.
 */
const DEFAULT_THRESHOLD = 200;

/** "rgba(245, 182, 10, 1)" → "#f5b60a". */
function rgbaToHex(color: string): string {
  // The fourth number, the opacity, is dropped.
  const channels = color.match(/\d+(\.\d+)?/g)?.slice(0, 3) ?? [];
  return `#${channels.map((channel) => Math.round(Number(channel)).toString(16).padStart(2, "0")).join("")}`;
}

/** Whether text on this colour ("#rgb", "#rrggbb" or "rgba(…)") should be light. */
export function lumaIsDark(color: string, threshold?: number): boolean {
  const digits = (color.includes("#") ? color.trim() : rgbaToHex(color)).slice(1);
  // "abc" becomes "aabbcc"; a fourth digit is doubled too, then cut off.
  const sixDigits = digits.length <= 4 ? digits.replace(/./g, "$&$&") : digits;
  const rgb = Number.parseInt(sixDigits.slice(0, 6), 16);
  // "#f5b60a" gives about 183, below 200, so dark. Unreadable digits count as black.
  const luma = 0.2126 * ((rgb >> 16) & 0xff) + 0.7152 * ((rgb >> 8) & 0xff) + 0.0722 * (rgb & 0xff);
  return luma < (threshold || DEFAULT_THRESHOLD);
}
