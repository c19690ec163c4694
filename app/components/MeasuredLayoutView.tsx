import { type ReactNode, useState } from "react";
import { type LayoutRectangle, View, type ViewProps } from "react-native";

interface MeasuredLayoutViewProps extends Omit<ViewProps, "children"> {
  /** Called with a size of zero until the first layout. */
  children(dimensions: LayoutRectangle): ReactNode;
}

/** A view that builds its content from its own size. */
export function MeasuredLayoutView({ children, onLayout, ...props }: MeasuredLayoutViewProps) {
  const [dimensions, setDimensions] = useState({ x: 0, y: 0, width: 0, height: 0 });
  return (
    <View
      {...props}
      onLayout={(event) => {
        setDimensions(event.nativeEvent.layout);
        onLayout?.(event);
      }}
    >
      {children(dimensions)}
    </View>
  );
}
