/*
 * Draws a community cell, either with the logo and its overlays or with the add picture, and puts
 * the title below. The tile holds no state: selection comes in through the props, and a press goes
 * out through `onPress`. The selection flag has three states, since leaving it out makes the tile
 * a plain button rather than a checkbox. `Logo` receives the full props, whereas `AddPicture`
 * needs just the size.
 */
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from "react-native";
import { LockBadge } from "@/community/model/widgets/LockBadge";
import { AppText } from "@/components/AppText";
import { AvatarImage } from "@/components/AvatarImage";
import { Touchable } from "@/components/buttons/Touchable";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { Icon } from "@/components/Icon";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { getInitials } from "@/core/text/getInitials";

const { color: colors } = Palette;

interface CommunityTileProps {
  /** The picture's side, in design units. */
  iconSize: number;
  /**
   * Also the accessibility label and the source of the logo's initials; an empty title gives no
   * label.
   */
  title?: string;
  logoURL?: string | null;
  /**
   * An empty string draws no role label.
   */
  roleTitle?: string;
  /** Gives way to the tick. */
  badge?: number | string;
  /** Whether it is ticked; absent in a grid without selection. */
  isCustomSelectedButton?: boolean;
  isPrivate?: boolean;
  /**
   * Replaces the whole logo, so the role, the badge, the lock and the tick are not drawn on such a
   * tile.
   */
  isAddButton?: boolean;
  /**
   * Each style is applied after the tile's own, so it can override position or colour.
   */
  style?: { roleStyle?: StyleProp<ViewStyle>; titleStyle?: StyleProp<TextStyle> };
  onPress?(): void;
}

/** One cell of a community grid: the logo above the title. */
export function CommunityTile(props: CommunityTileProps) {
  // The test against undefined matters: false must still be announced as an unticked checkbox. The
  // selected style comes last in the list because it overrides the border of `frame` and the
  // margin of `cell`.
  const { iconSize, title, isCustomSelectedButton: isSelected } = props;
  return (
    <Touchable
      role={isSelected === undefined ? "button" : "checkbox"}
      aria-checked={isSelected}
      label={title || undefined}
      onPress={props.onPress}
      style={[styles.frame, styles.cell, isSelected && styles.selected]}
    >
      {props.isAddButton ? <AddPicture iconSize={iconSize} /> : <Logo {...props} />}
      <View style={[styles.titleBox, { width: normalizePixel(iconSize) }]}>
        <AppText
          font="bold"
          size={10}
          centered
          numberOfLines={3}
          ellipsizeMode="middle"
          textBreakStrategy="highQuality"
          style={props.style?.titleStyle}
        >
          {title}
        </AppText>
      </View>
    </Touchable>
  );
}

function Logo({
  iconSize,
  title,
  logoURL,
  roleTitle,
  badge,
  isCustomSelectedButton,
  isPrivate,
  style,
}: CommunityTileProps) {
  // The role and the badge use a ternary ending in null, since `&&` would pass an empty string or
  // a 0 on as a child outside a text element. A badge of 0 is therefore not shown. The tick is
  // tested first because it shares the badge's corner.
  return (
    <AvatarImage
      size={normalizePixel(iconSize)}
      borderRadius={radius}
      source={{ uri: logoURL }}
      title={getInitials(title)}
    >
      {isPrivate && <LockBadge />}
      {roleTitle ? (
        <View style={[styles.role, style?.roleStyle]}>
          <AppText font="bold" size={10} color={colors.COLOR_WHITE}>
            {roleTitle}
          </AppText>
        </View>
      ) : null}
      {isCustomSelectedButton ? (
        <View style={[styles.corner, styles.tick]}>
          <Icon name="checkmark-circle" size={25} color={colors.COLOR_ORANGE_RED} />
        </View>
      ) : badge ? (
        <View style={[styles.corner, styles.badge]}>
          <AppText font="bold" size={11}>
            {badge}
          </AppText>
        </View>
      ) : null}
    </AvatarImage>
  );
}

function AddPicture({ iconSize }: { iconSize: number }) {
  const themeColor = useThemeColor();
  // The box and its top padding use the scaled side, while the icon gets a third of the unscaled
  // size: an `iconSize` of 90 gives an icon of 30.
  const side = normalizePixel(iconSize);
  return (
    <View
      style={[styles.frame, { width: side, height: side, paddingTop: side / 4, gap: normalizePixel(10) }]}
    >
      <Icon name="add-circle-outline" size={iconSize / 3} color={themeColor} />
      <AppText font="bold" size={12} color={themeColor}>
        Add / Create
      </AppText>
    </View>
  );
}

/**
 * Shared by the cell's frame, the logo, the role label and the badge, so that their corners match.
 */
const radius = normalizePixel(10);
const inset = normalizePixel(2);
/**
 * If 8 design units scale to 8, an unticked cell takes 8 of margin and 1 of border on its upper
 * side, and a ticked one takes 6 and 3: 9 both times. Change the border widths and the subtracted
 * 2 together.
 */
const styles = StyleSheet.create({
  frame: {
    alignItems: "center",
    borderWidth: 1,
    borderRadius: radius,
    borderColor: colors.COLOR_BORDER_GREY,
    backgroundColor: colors.COLOR_WHITE_THREE,
  },
  cell: { alignSelf: "center", marginHorizontal: normalizePixel(5), marginVertical: normalizePixel(8) },
  // The thicker frame takes its room from the margin, so that a tick moves nothing.
  selected: {
    borderWidth: 3,
    borderRadius: radius + 3,
    borderColor: colors.COLOR_ORANGE_RED,
    marginVertical: normalizePixel(8) - 2,
  },
  titleBox: { justifyContent: "center", height: normalizePixel(50), padding: normalizePixel(1) },
  role: {
    position: "absolute",
    bottom: inset,
    alignSelf: "center",
    justifyContent: "center",
    height: normalizePixel(15),
    paddingHorizontal: normalizePixel(10),
    borderRadius: radius,
    backgroundColor: colors.COLOR_PINKISH_GREY,
  },
  corner: { position: "absolute", top: inset, right: inset },
  tick: { borderRadius: normalizePixel(15), backgroundColor: colors.COLOR_WHITE },
  badge: {
    justifyContent: "center",
    height: normalizePixel(18),
    paddingHorizontal: normalizePixel(4),
    borderWidth: 1,
    borderRadius: radius,
    borderColor: colors.COLOR_WHITE,
    backgroundColor: colors.COLOR_ZARNEL_APRICOT,
  },
});
