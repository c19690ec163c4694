export interface Haptics {
  /** One short tick, where the phone can give one. */
  impact(strength?: "light" | "medium" | "heavy"): void;
}
