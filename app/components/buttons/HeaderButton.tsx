/*
 * Layers a round icon button and its count badge. The badge is a sibling of the round container,
 * not its child, because the container hides its overflow and would cut the badge off.
 */
import { StyleSheet, View } from "react-native";
import { CommonStyles } from "@/components/CommonStyles";
import { CountBadge } from "@/components/CountBadge";
import { Icon, type IconName } from "@/components/Icon";
import { normalizePixel } from "@/core/look/metrics";
import { Touchable } from "./Touchable";

interface HeaderButtonProps {
  icon: IconName;
  label: string;
  /**
   * Null, undefined and 0 leave the button without a badge.
   */
  badgeCount?: number | null;
  onPress(): void;
}

/** A round grey button of a header. */
export function HeaderButton({ icon, label, badgeCount, onPress }: HeaderButtonProps) {
  return (
    <Touchable label={label} onPress={onPress} style={CommonStyles.headerButton}>
      <View style={CommonStyles.headerButtonContainer}>
        <View style={CommonStyles.headerChatButtonIcon}>
          <Icon name={icon} size={18} />
        </View>
      </View>
      <CountBadge count={badgeCount} style={styles.badge} />
    </Touchable>
  );
}

/**
 * The badge starts at 25 of the circle's 36 and is at least 18 wide, so it sticks out on the
 * right.
 */
const styles = StyleSheet.create({
  badge: { position: "absolute", top: normalizePixel(-3), left: normalizePixel(25) },
});
