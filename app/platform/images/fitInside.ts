import type { Size } from "./types";

/** The size scaled down, never up, to fit the box. */
export function fitInside({ width, height }: Size, maxWidth: number, maxHeight: number): Size {
  if (!(maxWidth > 0 && maxHeight > 0)) throw new Error("A picture cannot fit into an empty box");
  const scale = Math.min(1, maxWidth / width, maxHeight / height);
  return { width: Math.max(1, Math.round(width * scale)), height: Math.max(1, Math.round(height * scale)) };
}
