import { type RefObject, useEffect, useEffectEvent, useRef } from "react";
import { type FlatList, StyleSheet, View } from "react-native";

interface EndMarkProps {
  list: RefObject<Pick<FlatList, "getNativeScrollRef"> | null>;
  /** How much may remain below the view, in heights of the list. */
  threshold: number;
  onNear?(): void;
}

/** Marks where a list's rows end. It reports once, when it appears, whether that is in view or near it. */
export function EndMark({ list, threshold, onNear }: EndMarkProps) {
  const mark = useRef<View>(null);
  const check = useEffectEvent((isStanding: () => boolean) => {
    // The type forgets that this is the native view itself.
    const frame = list.current?.getNativeScrollRef() as View | null | undefined;
    frame?.measureInWindow((_x, top, _width, height) =>
      mark.current?.measureInWindow((_markX, end) => {
        // In a browser, a covered screen has no height.
        if (isStanding() && height > 0 && end <= top + height * (1 + threshold)) onNear?.();
      }),
    );
  });

  useEffect(() => {
    let isStanding = true;
    check(() => isStanding);
    return () => {
      isStanding = false;
    };
  }, []);

  return <View ref={mark} style={styles.mark} />;
}

const styles = StyleSheet.create({ mark: { position: "absolute", bottom: 0 } });
