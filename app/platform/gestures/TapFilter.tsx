import { View } from "react-native";
import type { TapFilterProps } from "./TapFilter.types";

/** A view that can keep taps from its content, whatever kind of control they would hit. */
export function TapFilter({ accepts, ...props }: TapFilterProps) {
  return (
    <View
      collapsable={false}
      onStartShouldSetResponderCapture={({ nativeEvent: { pageX, pageY, timestamp } }) =>
        !accepts({ pageX, pageY, madeAt: timestamp })
      }
      {...props}
    />
  );
}
