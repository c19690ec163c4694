/*
 * Draws one community of the tree: avatar, title and description as one touchable area, followed
 * by a chevron if it has children and a more button. It holds no selection or expanded state; both
 * arrive as props, and user actions go back to the list with the node. The role decides much of
 * what shows: insiders get a star, outsiders may get a lock, and followers get no more button.
 */
import { memo } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { communityChanges } from "@/community/model/communityChanges";
import { CommunityRoleType } from "@/community/model/standing";
import { LockBadge } from "@/community/model/widgets/LockBadge";
import { AppText } from "@/components/AppText";
import { AvatarImage } from "@/components/AvatarImage";
import { IconButton } from "@/components/buttons/IconButton";
import { Touchable } from "@/components/buttons/Touchable";
import { CommonStyles } from "@/components/CommonStyles";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { Icon } from "@/components/Icon";
import { getMediaURL } from "@/core/files/mediaURL";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { useShown } from "@/core/recordChanges";
import { getInitials } from "@/core/text/getInitials";
import { hasPrivateSetting } from "./rowSheet";
import type { TreeNode } from "./treeNodes";

/**
 * The list passes these on to its rows unchanged.
 */
export interface TreeRowLook {
  /** Locks the private communities that the user is outside of. */
  showPrivacy?: boolean;
  hideActionMore?: boolean;
  hideDescription?: boolean;
  /** The community's theme colour by default. */
  themeColor?: string;
  itemStyle?: StyleProp<ViewStyle>;
}

interface CommunityTreeRowProps extends TreeRowLook {
  node: TreeNode;
  isSelected: boolean;
  isGreyed: boolean;
  /**
   * When left out, the title area is disabled; the chevron and the more button still work.
   */
  onPress?(node: TreeNode): void;
  /**
   * Takes the node as an argument, so the list can give the same function to each row.
   */
  onToggle(node: TreeNode): void;
  onMore(node: TreeNode): void;
}

const { color: colors } = Palette;

/**
 * `memo` skips a row whose props are identical to the last ones. That depends on the list passing
 * handlers made with `useCallback`; a new closure for each row would make it render every time.
 */
export const CommunityTreeRow = memo(function CommunityTreeRow({
  node,
  isSelected,
  isGreyed,
  onPress,
  onToggle,
  onMore,
  ...look
}: CommunityTreeRowProps) {
  const { level, isExpanded } = node;
  // What is drawn comes from this community, while the handlers are given `node`, which carries
  // the one from the list.
  const community = useShown(communityChanges, node.community);
  const { cmntTitle = "", cmntDesc, role } = community;
  const ownThemeColor = useThemeColor();
  // An empty string falls back to the community's theme colour as well, which `??` would not do.
  const accent = look.themeColor || ownThemeColor;
  // Only NONMEMBER is outside. A community with another role, or with none, gets the star.
  const isOutsider = role === CommunityRoleType.NONMEMBER;
  // Greyed wins over selected, and undefined leaves the title in the text's default colour.
  const titleColor = isGreyed ? colors.COLOR_PINKISH_GREY : isSelected ? colors.COLOR_ORANGE_RED : undefined;
  // The chevron and the more button are siblings of the touchable area, not inside it, so pressing
  // them does not also press the row. Bullets mark depth from level 2 on: level 3 shows two of
  // them, while levels 0 and 1 show none and are told apart by the list's indent. The star and the
  // lock can share one corner because a row is either inside or outside. The lock also needs
  // `showPrivacy` and a private setting.
  return (
    <View style={[styles.frame, isSelected && styles.selected, look.itemStyle]}>
      <Touchable
        label={cmntTitle}
        aria-selected={isSelected}
        disabled={!onPress}
        onPress={() => onPress?.(node)}
        style={styles.row}
      >
        {level > 1 && (
          <AppText aria-hidden size={18} color={colors.COLOR_PINKISH_GREY}>
            {"•".repeat(level - 1)}
          </AppText>
        )}
        <AvatarImage
          size={normalizePixel(36)}
          source={{ uri: getMediaURL(community.logo) }}
          title={getInitials(cmntTitle)}
        >
          {!isOutsider && (
            <View style={[styles.corner, styles.member]}>
              <Icon name="star" size={10} color={accent} />
            </View>
          )}
          {isOutsider && look.showPrivacy && hasPrivateSetting(community) && (
            <LockBadge size={15} style={styles.corner} />
          )}
        </AvatarImage>
        <View style={CommonStyles.defaultFlex}>
          <AppText font="bold" numberOfLines={2} color={titleColor}>
            {cmntTitle}
          </AppText>
          {cmntDesc && !look.hideDescription ? (
            <AppText size={11} numberOfLines={2} color={colors.COLOR_WARM_GREY}>
              {cmntDesc}
            </AppText>
          ) : null}
        </View>
      </Touchable>
      {node.hasChildren && (
        <IconButton
          icon={isExpanded ? "chevron-up-circle" : "chevron-down-circle-outline"}
          label={`${translate(isExpanded ? "Collapse" : "Expand")} ${cmntTitle}`}
          aria-expanded={isExpanded}
          size={28}
          color={isExpanded ? accent : colors.COLOR_PINKISH_GREY}
          onPress={() => onToggle(node)}
        />
      )}
      {!look.hideActionMore && role !== CommunityRoleType.FOLLOWER && (
        <IconButton
          icon="ellipsis-horizontal"
          label={`${translate("More")} ${cmntTitle}`}
          size={22}
          onPress={() => onMore(node)}
        />
      )}
    </View>
  );
});

const gap = normalizePixel(10);
/**
 * The frame has a transparent border at all times, so selecting a row only recolours it; adding
 * the border then would shift the content by its width.
 */
const styles = StyleSheet.create({
  frame: {
    flexDirection: "row",
    alignItems: "center",
    gap,
    paddingHorizontal: gap,
    borderWidth: 1,
    borderRadius: gap,
    borderColor: "transparent",
  },
  selected: {
    borderColor: colors.COLOR_VERY_LIGHT_PINK,
    backgroundColor: colors.COLOR_WHITE_SIX,
    boxShadow: "0 1px 4px rgba(0, 0, 0, 0.15)",
  },
  row: { flex: 1, flexDirection: "row", alignItems: "center", gap, paddingVertical: gap },
  corner: { position: "absolute", right: normalizePixel(-3), bottom: normalizePixel(-3) },
  member: {
    alignItems: "center",
    justifyContent: "center",
    width: normalizePixel(15),
    height: normalizePixel(15),
    borderRadius: normalizePixel(8),
    backgroundColor: colors.COLOR_WHITE,
  },
});
