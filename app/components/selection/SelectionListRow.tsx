/*
 * Draws one selectable row: an optional avatar, a title with a breadcrumb line, and a circle that
 * is ticked when selected. It keeps no selection state: a press only calls `onSelect`, and the
 * tick changes once the caller passes a new `isSelected`.
 */
import { StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { AvatarImage } from "@/components/AvatarImage";
import { Touchable } from "@/components/buttons/Touchable";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { Icon } from "@/components/Icon";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { getInitials } from "@/core/text/getInitials";

interface SelectionListRowProps {
  logoURL?: string | null;
  /**
   * Also labels the checkbox and gives the avatar its initials; an empty title passes "ZR"
   * instead.
   */
  title: string;
  /** The parts of a breadcrumb path. */
  description?: readonly string[];
  isSelected: boolean;
  hideAvatar?: boolean;
  /**
   * Without it the row is disabled but still shows whether it is selected.
   */
  onSelect?(): void;
}

/**
 * The breadcrumb parts are joined into one line, so ["City", "Club"] reads "City/ Club". A missing
 * or empty list draws no second line.
 */
export function SelectionListRow({
  logoURL,
  title,
  description,
  isSelected,
  hideAvatar,
  onSelect,
}: SelectionListRowProps) {
  const themeColor = useThemeColor();
  return (
    <Touchable
      role="checkbox"
      label={title}
      aria-checked={isSelected}
      disabled={!onSelect}
      onPress={onSelect}
      style={styles.row}
    >
      {!hideAvatar && (
        <AvatarImage
          source={{ uri: logoURL }}
          title={title ? getInitials(title) : "ZR"}
          size={normalizePixel(65)}
        />
      )}
      <View style={styles.texts}>
        <AppText font="bold" numberOfLines={2}>
          {title}
        </AppText>
        {description?.length ? (
          <AppText size={11} color={Palette.color.COLOR_WARM_GREY} numberOfLines={1}>
            {description.join("/ ")}
          </AppText>
        ) : null}
      </View>
      <Icon name={isSelected ? "checkmark-circle" : "ellipse-outline"} size={26} color={themeColor} />
    </Touchable>
  );
}

/**
 * The texts take the width that is left, which keeps the circle at the right edge beside a short
 * title.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: normalizePixel(14),
    paddingHorizontal: normalizePixel(16),
    paddingVertical: normalizePixel(8),
  },
  texts: { flex: 1, gap: 2 },
});
