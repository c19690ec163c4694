/*
 * Maps a community record to the props of `CommunityTile` and skips rendering while its own props
 * are unchanged. That works only if callers pass a stable `onPress`, which is why it takes the
 * community as an argument.
 */
import { memo } from "react";
import type { CommunityInfoBean } from "@/community/model/CommunityInfoBean";
import { getMediaURL } from "@/core/files/mediaURL";
import { normalizePixel } from "@/core/look/metrics";
import { CommunityTile } from "./CommunityTile";

interface MembershipTileProps {
  community: CommunityInfoBean;
  iconSize: number;
  /**
   * Leave it out for a plain button; false gives an unticked checkbox.
   */
  selected?: boolean;
  onPress(community: CommunityInfoBean): void;
}

/**
 * Moves the role label towards the picture's right edge.
 */
const style = { roleStyle: { right: normalizePixel(5) } };

/** One of the member's communities, labelled with their role in it. */
export const MembershipTile = memo(function MembershipTile({
  community,
  iconSize,
  selected,
  onPress,
}: MembershipTileProps) {
  return (
    <CommunityTile
      iconSize={iconSize}
      title={community.cmntTitle ?? ""}
      roleTitle={community.role}
      logoURL={getMediaURL(community.logo)}
      isCustomSelectedButton={selected}
      style={style}
      onPress={() => onPress(community)}
    />
  );
});
