/*
 * Draws one notification as a picture beside a title, a message and a local date, with a matching
 * placeholder for loading. The category and the read and selected states decide the picture, title
 * and background, and the caller may override the read state. The row holds no state of its own,
 * so a change shows only when new props arrive.
 */
import { memo } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { type NotificationBean, NotificationCategory } from "@/chat/engine/notifications/NotificationBean";
import { AppText } from "@/components/AppText";
import { AvatarImage } from "@/components/AvatarImage";
import { Touchable } from "@/components/buttons/Touchable";
import { Icon } from "@/components/Icon";
import { RowSkeleton } from "@/components/skeleton/RowSkeleton";
import { convertUTCDateToLocalWithFormat, DATE_TIME_FORMAT } from "@/core/dates/dateFormat";
import { getMediaURL } from "@/core/files/mediaURL";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { getInitials } from "@/core/text/getInitials";
import { fillInitiator } from "@/core/text/initiatorPlaceholder";

interface NotificationRowProps {
  notificationInfo: NotificationBean;
  /** "1" once it has been read. The record's own by default. */
  readStatus?: string;
  /**
   * Swaps the picture for a check mark and is announced through aria-selected; the background
   * stays that of the read state.
   */
  isSelected?: boolean;
  /**
   * Applied last, so it wins over both the row style and the unread background.
   */
  containerStyle?: StyleProp<ViewStyle>;
  onPressItem?(): void;
}

const { color: colors } = Palette;
/**
 * The icons take this number as it is, while the avatar gets it through normalizePixel. The frame
 * around them is 40 before scaling.
 */
const PICTURE_SIZE = 36;

/** The row of every notification list. */
export const NotificationRow = memo(function NotificationRow({
  notificationInfo,
  readStatus = notificationInfo.read,
  isSelected,
  containerStyle,
  onPressItem,
}: NotificationRowProps) {
  // Absent texts become empty strings, so the title can be compared with "" and the message filled
  // in without further checks.
  const { category, cmntTitle = "", message = "", displayName = "", createDt = "", logo } = notificationInfo;
  const isGeneral = category === NotificationCategory.GENERAL;
  // Outside the general category an empty community title leaves out the title line and makes the
  // avatar fall back to "ZR".
  const title = isGeneral ? translate("Information") : cmntTitle;
  // A general record shows its own picture when it has one; the information icon stands in only
  // when no address comes out.
  const uri = getMediaURL(logo);
  // Only the exact text "1" counts as read. An absent status or "0" gives the unread background
  // and the accessibility hint.
  const isRead = readStatus === "1";
  return (
    <Touchable
      aria-selected={isSelected}
      accessibilityHint={isRead ? undefined : translate("Unread")}
      onPress={onPressItem}
      style={[styles.row, !isRead && styles.unread, containerStyle]}
    >
      <View style={styles.picture}>
        {isSelected ? (
          <Icon name="checkmark-circle" size={PICTURE_SIZE} color={colors.COLOR_ORANGE_RED} />
        ) : isGeneral && !uri ? (
          <Icon name="information-circle" size={PICTURE_SIZE} color={colors.COLOR_BLACK} />
        ) : (
          <AvatarImage
            size={normalizePixel(PICTURE_SIZE)}
            source={{ uri }}
            title={title ? getInitials(title) : "ZR"}
          />
        )}
      </View>
      <View style={styles.texts}>
        {title !== "" && (
          <AppText font="bold" size={13} numberOfLines={2}>
            {title}
          </AppText>
        )}
        <AppText size={12} color={colors.COLOR_BROWNIES_GREY} numberOfLines={6}>
          {fillInitiator(message, displayName)}
        </AppText>
        <AppText size={10} color={colors.COLOR_BROWNIES_GREY}>
          {convertUTCDateToLocalWithFormat(createDt, DATE_TIME_FORMAT.DATE_TIME_FORMAT_TYPE_1)}
        </AppText>
      </View>
    </Touchable>
  );
});

/**
 * The picture is as wide as the real frame, and the three lines stand for title, message and date.
 */
export const NotificationRowPlaceholder = () => (
  <RowSkeleton picture={40} lines={["100%", "80%", "33%"]} style={styles.placeholder} />
);

/**
 * Shared by the row and its placeholder, so their padding stays equal.
 */
const gap = normalizePixel(10);
const styles = StyleSheet.create({
  row: { flexDirection: "row", gap, padding: gap, backgroundColor: colors.COLOR_WHITE_TWO },
  unread: { backgroundColor: colors.COLOR_VERY_LIGHT_PINK_2 },
  picture: {
    alignItems: "center",
    justifyContent: "center",
    width: normalizePixel(40),
    height: normalizePixel(40),
  },
  texts: { flex: 1, gap: normalizePixel(3) },
  placeholder: { padding: gap },
});
