/*
 * Builds the props that replace a screen's plain back arrow with an arrow and the community's
 * logo. It is an ordinary function without hooks, so it can be called anywhere in a render, also
 * while `community` is still undefined.
 */
import { StyleSheet } from "react-native";
import type { CommunityInfoBean } from "@/community/model/CommunityInfoBean";
import { AvatarImage } from "@/components/AvatarImage";
import type { ScreenContainerProps } from "@/components/frames/ScreenContainer";
import { Icon } from "@/components/Icon";
import { getMediaURL } from "@/core/files/mediaURL";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { getInitials } from "@/core/text/getInitials";

/** Spread on a `ScreenContainer`, it puts the community's logo beside the back arrow. */
export const communityBackButton = (community: CommunityInfoBean | undefined): ScreenContainerProps => ({
  sideContainer: styles.side,
  backButtonStyle: styles.back,
  backIcon: (
    <>
      <Icon name="chevron-back" color={Palette.color.COLOR_PLACEHOLDER_LIGHT_GREY} />
      <AvatarImage
        size={normalizePixel(26)}
        source={{ uri: getMediaURL(community?.logo) }}
        title={getInitials(community?.cmntTitle)}
        imageViewStyle={styles.logo}
      />
    </>
  ),
});

/**
 * `side` and `back` share the width of 80, so change them together. The white border lies around
 * the logo and the initials alike.
 */
const styles = StyleSheet.create({
  side: { minWidth: normalizePixel(80) },
  back: { flexDirection: "row", gap: normalizePixel(4), width: normalizePixel(80) },
  logo: { borderWidth: 1, borderColor: Palette.color.COLOR_WHITE },
});
