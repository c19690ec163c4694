/*
 * Wraps an icon in a touch surface whose touch area reaches 8 points past it, unless the caller
 * passes another `hitSlop`.
 */
import { Icon, type IconName } from "@/components/Icon";
import { Touchable, type TouchableProps } from "./Touchable";

interface IconButtonProps extends Omit<TouchableProps, "children"> {
  icon: IconName;
  /**
   * Required here, since an icon has no text to read out.
   */
  label: string;
  size?: number;
  color?: string;
}

/** A control that shows only an icon. */
export function IconButton({ icon, size, color, ...props }: IconButtonProps) {
  return (
    <Touchable hitSlop={8} {...props}>
      <Icon name={icon} size={size} color={color} />
    </Touchable>
  );
}
