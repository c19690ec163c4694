export interface Screen {
  width: number;
  height: number;
  /** What the system's bars cover. */
  insets: { top: number; bottom: number; left: number; right: number };
  keyboardHeight: number;
}

const SIZES = {
  usual: { width: 390, height: 844, top: 47, homeIndicator: 34, keyboardHeight: 336 },
  small: { width: 320, height: 568, top: 20, homeIndicator: 0, keyboardHeight: 260 },
  /** No phone's: it shows a whole list at once. */
  tall: { width: 390, height: 9000, top: 47, homeIndicator: 34, keyboardHeight: 336 },
};
export type ScreenSize = keyof typeof SIZES;

/** Android's three buttons lie over the app. */
const ANDROID_BUTTONS = 48;

export function screenOf(os: "android" | "ios", size: ScreenSize): Screen {
  const { top, homeIndicator, ...screen } = SIZES[size];
  const bottom = os === "ios" ? homeIndicator : ANDROID_BUTTONS;
  return { ...screen, insets: { top, bottom, left: 0, right: 0 } };
}
