import { type RefObject, useRef } from "react";
import { type FlatList, StyleSheet, View } from "react-native";

interface EndMarkProps {
  list: RefObject<Pick<FlatList, "getNativeScrollRef"> | null>;
  /** How much may remain below the view, in heights of the list. */
  threshold: number;
  onNear?(): void;
}

/** Marks where a list's rows end, and reports when it takes its place in view or near it. */
export function EndMark({ list, threshold, onNear }: EndMarkProps) {
  const mark = useRef<View>(null);

  function check() {
    // The type forgets that this is the native view itself.
    const frame = list.current?.getNativeScrollRef() as View | null | undefined;
    frame?.measureInWindow((_x, top, _width, height) =>
      mark.current?.measureInWindow((_markX, end) => {
        // In a browser, a covered screen has no height.
        if (mark.current && height > 0 && end <= top + height * (1 + threshold)) onNear?.();
      }),
    );
  }

  return <View ref={mark} onLayout={check} style={styles.mark} />;
}

// A browser reports no layout for a view without a size.
const styles = StyleSheet.create({ mark: { position: "absolute", bottom: 0, width: 1, height: 1 } });
