/*
 * Draws one choice of a radio list: picture, title, optional description and the radio mark. It
 * holds no selection itself; the list tells it whether it is selected, and a press anywhere on the
 * row is passed back up.
 */
import { Pressable, StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { AvatarImage } from "@/components/AvatarImage";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { HtmlView } from "@/components/html/HtmlView";
import { Icon } from "@/components/Icon";
import { getMediaURL } from "@/core/files/mediaURL";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { getInitials } from "@/core/text/getInitials";

/**
 * `Id` can be narrowed to a union of literals, so that a list hands its owner exactly those ids
 * and not just strings.
 */
export interface RadioSelectionOption<Id extends string = string> {
  id: Id;
  title: string;
  /** HTML. */
  description?: string;
  /** A picture of `AppImages`, or a stored file's name. */
  logo?: number | string;
}

interface RadioSelectionItemViewProps {
  option: RadioSelectionOption;
  isSelected: boolean;
  /**
   * Leaves out the line under the row, as nothing follows that it would separate.
   */
  lastItem: boolean;
  onSelect(): void;
}

export function RadioSelectionItemView({
  option,
  isSelected,
  lastItem,
  onSelect,
}: RadioSelectionItemViewProps) {
  // The type of `logo` decides how the picture is found: a string is a stored file's name and is
  // turned into a media URL, while a number is passed on as a bundled asset. An empty title falls
  // back to fixed initials.
  const { title, description, logo } = option;
  const themeColor = useThemeColor();
  return (
    <Pressable
      role="radio"
      aria-label={title}
      aria-checked={isSelected}
      onPress={onSelect}
      style={styles.row}
    >
      <AvatarImage
        size={normalizePixel(40)}
        borderRadius={0}
        source={typeof logo === "string" ? { uri: getMediaURL(logo) } : { uri: logo, fromAsset: true }}
        title={title ? getInitials(title) : "ZR"}
      />
      <View style={[styles.texts, !lastItem && styles.separated]}>
        <View style={styles.titleRow}>
          <AppText font="bold" size={16} color={Palette.color.COLOR_BLACK}>
            {title}
          </AppText>
          <Icon name={isSelected ? "radio-button-on" : "radio-button-off"} size={22} color={themeColor} />
        </View>
        {description ? <HtmlView html={description} size={13} color={Palette.color.COLOR_WARM_GREY} /> : null}
      </View>
    </Pressable>
  );
}

/**
 * Used above the row, below its texts and between picture and texts, so a separator has 14 units
 * before normalizing on either side. The line belongs to the text block, and so starts beside the
 * picture and not under it.
 */
const gap = normalizePixel(14);

const styles = StyleSheet.create({
  row: { flexDirection: "row", gap, paddingTop: gap },
  texts: { flex: 1, gap: normalizePixel(4), paddingBottom: gap },
  separated: { borderBottomWidth: 1, borderColor: Palette.color.COLOR_BORDER_LIGHT_GREY },
  titleRow: { flexDirection: "row", alignItems: "center", justifyContent: "space-between" },
});
