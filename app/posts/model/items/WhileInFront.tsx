import { type ReactNode, useState } from "react";
import { View } from "react-native";
import { useScreenInFront } from "@/components/hooks/useScreenInFront";

/** Drops pictures and maps while their screen is covered. Their room stays, so a feed keeps its place. */
export function WhileInFront({ children }: { children: ReactNode }) {
  const inFront = useScreenInFront();
  const [height, setHeight] = useState(0);
  return (
    <View
      style={!inFront && { height }}
      onLayout={({ nativeEvent: { layout } }) => inFront && layout.height > 0 && setHeight(layout.height)}
    >
      {inFront && children}
    </View>
  );
}
