/*
 * Shows where the user's request to follow a community stands, as a small button. The label comes
 * from `followLabel`; what a press does is left to `onPress`, which gets the community and has to
 * tell the states apart itself.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from "react-native";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { followLabel } from "@/community/model/standing";
import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/buttons/Touchable";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";

interface FollowButtonProps {
  community: CommunityItem;
  onPress?(community: CommunityItem): void;
  /**
   * Applied after the button's own style, so it wins: the community card raises the vertical
   * padding from 6 to 9 this way.
   */
  style?: StyleProp<ViewStyle>;
}

/** Reads "Follow", "Pending" or "Rejected", and can be pressed in each state. */
export function FollowButton({ community, onPress, style }: FollowButtonProps) {
  return (
    <Touchable hitSlop={8} onPress={() => onPress?.(community)} style={[styles.button, style]}>
      <AppText font="bold" size={12} centered>
        {translate(followLabel(community))}
      </AppText>
    </Touchable>
  );
}

/**
 * No width is set here, so the parent's layout decides it.
 */
const styles = StyleSheet.create({
  button: {
    paddingHorizontal: normalizePixel(10),
    paddingVertical: normalizePixel(6),
    borderRadius: normalizePixel(10),
    backgroundColor: Palette.color.COLOR_BORDER_LIGHT_GREY,
  },
});
