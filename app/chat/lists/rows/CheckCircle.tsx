/*
 * Draws the tick of a selectable row. It holds no state: a press only tells the caller, who passes
 * `isChecked` back.
 */
import { IconButton } from "@/components/buttons/IconButton";
import { useThemeColor } from "@/components/hooks/useThemeColor";

export enum ZRContactViewAccessoryView {
  /**
   * This is 0, so compare with `===`; a truthiness test would take it for unset.
   */
  ROUND_CHECKBOX = 0,
}

interface CheckCircleProps {
  /** What is being ticked. */
  label?: string;
  isChecked?: boolean;
  onPress?(): void;
}

export function CheckCircle({ label = "", isChecked = false, onPress }: CheckCircleProps) {
  const color = useThemeColor();
  return (
    <IconButton
      role="checkbox"
      aria-checked={isChecked}
      label={label}
      icon={isChecked ? "checkmark-circle" : "ellipse-outline"}
      color={color}
      onPress={onPress}
    />
  );
}
