/*
 * Fills an avatar from two slices of the store: the picture and name of the avatar slice, and the
 * first name of the login profile as a fallback.
 */
import { StyleSheet } from "react-native";
import { AvatarImage } from "@/components/AvatarImage";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { getInitials } from "@/core/text/getInitials";
import { useAppSelector } from "@/store/hooks";

interface MyAvatarButtonProps {
  /** In design units. */
  size?: number;
  onPress?(): void;
}

/** The signed-in member's own avatar in a header. */
export function MyAvatarButton({ size = 35, onPress }: MyAvatarButtonProps) {
  // An empty name falls through as well as a missing one: with `userName` "" and a first name of
  // "Ann", the initials come from "Ann". Without either, `getInitials` gets an empty string.
  const { userAvatarURI, userName } = useAppSelector((state) => state.userAvatarReducer);
  // That slice stays empty until the picture has been fetched.
  const profileName = useAppSelector((state) => state.loginReducer.profile?.firstName);
  // The size is converted from design units here, before the avatar gets it.
  return (
    <AvatarImage
      source={userAvatarURI}
      title={getInitials(userName || profileName || "")}
      size={normalizePixel(size)}
      imageViewStyle={styles.border}
      label={translate("Profile")}
      onPress={onPress}
    />
  );
}

const styles = StyleSheet.create({
  border: { borderWidth: 1, borderColor: Palette.color.COLOR_WHITE },
});
