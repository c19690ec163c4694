import { useState } from "react";
import type { LayoutChangeEvent } from "react-native";
import type { Size } from "@/platform/images/types";

/** A view's size, null until it has one, and the `onLayout` that measures it. */
export function useMeasuredSize() {
  const [size, setSize] = useState<Size | null>(null);
  function onLayout({ nativeEvent: { layout } }: LayoutChangeEvent) {
    if (layout.width > 0 && layout.height > 0) setSize({ width: layout.width, height: layout.height });
  }
  return [size, onLayout] as const;
}
