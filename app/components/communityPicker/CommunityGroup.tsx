/*
 * Draws one top-level community as a heading that folds, with a row for each community under it.
 * Whether it is folded comes in with `group`; a tap on the heading reports the group's id through
 * `onToggle`, and the owner passes down a changed group. A tap on a row hands that whole community
 * to `onChoose`.
 */
import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { AvatarImage } from "@/components/AvatarImage";
import { Touchable } from "@/components/buttons/Touchable";
import { Icon } from "@/components/Icon";
import { getMediaURL } from "@/core/files/mediaURL";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { getInitials } from "@/core/text/getInitials";
import type { PostCreationCommunity } from "./api";
import type { CmntSelectionGroup } from "./groupCommunities";

interface CommunityGroupProps {
  group: CmntSelectionGroup;
  /**
   * Gets undefined for the group of communities that carry no top-level id, so the owner must
   * accept that as an id too.
   */
  onToggle(superParentCmntId: number | undefined): void;
  onChoose(community: PostCreationCommunity): void;
}

/**
 * Memoised, which pays off as long as the owner keeps `group`, `onToggle` and `onChoose` identical
 * between renders.
 */
export const CommunityGroup = memo(function CommunityGroup({
  group,
  onToggle,
  onChoose,
}: CommunityGroupProps) {
  // A folded group does not render its rows at all, so they are mounted anew when it opens.
  return (
    <View style={styles.group}>
      <Touchable
        label={group.categoryTitle}
        aria-expanded={!group.isCollapse}
        onPress={() => onToggle(group.superParentCmntId)}
        style={styles.row}
      >
        <AppText font="bold" size={15} style={styles.texts}>
          {group.categoryTitle}
        </AppText>
        <Icon name={group.isCollapse ? "add" : "remove"} size={20} />
      </Touchable>
      {!group.isCollapse &&
        group.categoryList.map((community) => (
          <CommunityRow key={community.cmntId} community={community} onChoose={onChoose} />
        ))}
    </View>
  );
});

/**
 * Memoised apart from the group: a toggle rebuilds the group objects, but the community objects
 * inside stay the same, so these rows need not render again.
 */
const CommunityRow = memo(function CommunityRow({
  community,
  onChoose,
}: Pick<CommunityGroupProps, "onChoose"> & { community: PostCreationCommunity }) {
  // The label, the initials and the visible text share this fallback, so a community without a
  // title gives an empty string to each.
  const title = community.cmntTitle ?? "";
  return (
    <Touchable
      role="link"
      label={title}
      onPress={() => onChoose(community)}
      style={[styles.row, styles.community]}
    >
      <AvatarImage
        size={normalizePixel(48)}
        source={{ uri: getMediaURL(community.logo) }}
        title={getInitials(title)}
      />
      <View style={styles.texts}>
        <AppText font="semiBold" numberOfLines={2}>
          {title}
        </AppText>
        <AppText size={11} color={Palette.color.COLOR_WARM_GREY} numberOfLines={2}>
          {community.breadcrumbList?.map(({ name }) => name).join(" / ")}
        </AppText>
      </View>
      <Icon name="chevron-forward" size={18} />
    </Touchable>
  );
});

const styles = StyleSheet.create({
  group: { marginBottom: normalizePixel(8), backgroundColor: Palette.color.COLOR_WHITE },
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: normalizePixel(12),
    paddingVertical: normalizePixel(12),
    paddingHorizontal: normalizePixel(20),
  },
  community: { borderTopWidth: StyleSheet.hairlineWidth, borderColor: Palette.color.COLOR_BORDER_LIGHT_GREY },
  texts: { flex: 1, gap: normalizePixel(2) },
});
