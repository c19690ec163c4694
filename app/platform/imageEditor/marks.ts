import type { Point } from "@/platform/gestures/useDrag";

/** Something put on the picture. Places are in points of the picture as it is shown. */
export type Mark =
  | { id: number; kind: "stroke"; color: string; points: Point[] }
  | { id: number; kind: "text" | "sticker"; color: string; text: string };

export const STICKERS = ["😀", "😍", "😂", "😎", "😮", "👍", "👏", "❤️", "⭐", "🎉", "🔥"];

export const COLORS = [
  { name: "White", value: "#ffffff" },
  { name: "Black", value: "#111111" },
  { name: "Red", value: "#e5484d" },
  { name: "Orange", value: "#f98a3c" },
  { name: "Yellow", value: "#ffd60a" },
  { name: "Green", value: "#30a46c" },
  { name: "Blue", value: "#0b84ff" },
] as const;
