/*
 * Draws the member's avatar, taken from the store unless a newly chosen picture is passed in, with
 * a small badge in its corner. A press goes to the caller, which does the choosing.
 */
import { StyleSheet, View } from "react-native";
import { AvatarImage } from "@/components/AvatarImage";
import { textColorOn } from "@/components/hooks/useThemeColor";
import { Icon, type IconName } from "@/components/Icon";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { chosenPictureUri, type PictureChoice } from "@/core/media/choosePicture";
import { getInitials } from "@/core/text/getInitials";
import { useAppSelector } from "@/store/hooks";

interface EditableAvatarProps {
  name: string;
  /** Shown in place of the stored picture. */
  choice?: PictureChoice;
  /** In design units. */
  size: number;
  badge: IconName;
  badgeColor: string;
  onPress(): void;
}

/** The member's own avatar, with a badge that invites changing it. */
export function EditableAvatar({ name, choice, size, badge, badgeColor, onPress }: EditableAvatarProps) {
  // Selected from the store, so the avatar follows a stored picture that changes elsewhere.
  const storedUri = useAppSelector((state) => state.userAvatarReducer.userAvatarURI.uri);
  // The badge's icon grows with the avatar, but more slowly: a size of 100 gives 100 / 10 + 6 =
  // 16.
  return (
    <AvatarImage
      source={{ uri: chosenPictureUri(choice, storedUri) }}
      title={getInitials(name)}
      size={normalizePixel(size)}
      imageViewStyle={styles.border}
      label={translate("Select Avatar")}
      onPress={onPress}
    >
      <View style={[styles.border, styles.badge, { backgroundColor: badgeColor }]}>
        <Icon name={badge} size={size / 10 + 6} color={textColorOn(badgeColor)} />
      </View>
    </AvatarImage>
  );
}

/**
 * The border is shared by the picture and the badge. The badge is placed absolutely, so it lies
 * over the corner and takes no room in the layout.
 */
const styles = StyleSheet.create({
  border: { borderWidth: 1, borderColor: Palette.color.COLOR_WHITE },
  badge: {
    position: "absolute",
    right: 0,
    bottom: 0,
    padding: normalizePixel(4),
    borderRadius: normalizePixel(20),
  },
});
