import type { Ref } from "react";
import { Pressable, type PressableProps, type StyleProp, type View, type ViewStyle } from "react-native";
import { device } from "@/platform/device";

export interface TouchableProps extends Omit<PressableProps, "style" | "onPress"> {
  /** The name that screen readers say. Needed when the content has no text of its own. */
  label?: string;
  /** For a row or card with buttons of its own. It counts as a link, since buttons must not nest. */
  holdsButtons?: boolean;
  onPress?(): void;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<View>;
}

/** The app's touch surface: a button that dims while pressed. */
export function Touchable({ label, holdsButtons, role, onPress, style, ...props }: TouchableProps) {
  return (
    <Pressable
      role={role ?? (holdsButtons ? "link" : "button")}
      // VoiceOver does not look inside an accessible view. The row's texts then stand in for it.
      accessible={!(holdsButtons && device.os === "ios")}
      aria-label={label}
      onPress={onPress && (() => onPress())}
      style={({ pressed }) => [style, pressed && { opacity: 0.55 }]}
      {...props}
    />
  );
}
