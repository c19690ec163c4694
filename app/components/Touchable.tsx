import type { Ref } from "react";
import { Pressable, type PressableProps, type StyleProp, type View, type ViewStyle } from "react-native";

export interface TouchableProps extends Omit<PressableProps, "style" | "onPress"> {
  /** The name that screen readers say. Needed when the content has no text of its own. */
  label?: string;
  onPress?(): void;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<View>;
}

/**
 * The app's touch surface: a button that dims while pressed. Buttons must not nest, so a pressable
 * row or card that holds buttons of its own takes `role="link"`.
 */
export function Touchable({ label, onPress, style, role = "button", ...props }: TouchableProps) {
  return (
    <Pressable
      role={role}
      aria-label={label}
      onPress={onPress && (() => onPress())}
      style={({ pressed }) => [style, pressed && { opacity: 0.55 }]}
      {...props}
    />
  );
}
