/*
 * Shows a form's logo and reports a newly chosen picture to the parent. The parent keeps the
 * choice and passes it back as `choice`, which together with the stored address decides what is
 * drawn.
 */
import { StyleSheet, View } from "react-native";
import { AvatarImage } from "@/components/AvatarImage";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { Icon } from "@/components/Icon";
import { translate } from "@/core/i18n/translate";
import { AppImages } from "@/core/look/AppImages";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { choosePicture, chosenPictureUri, type PictureChoice } from "@/core/media/choosePicture";

interface LogoFieldProps {
  /**
   * Undefined means the user has not touched the logo.
   */
  choice: PictureChoice | undefined;
  /** Shown while there is no choice. */
  storedUri?: string | null;
  /** In design units. */
  size?: number;
  showEditMark?: boolean;
  disabled?: boolean;
  /**
   * Called only when the picture dialog yields a choice, so backing out of it leaves the form
   * unchanged.
   */
  onChange(choice: PictureChoice): void;
}

/** A form's logo. A tap offers to pick and crop another, or to delete it. */
export function LogoField({
  choice,
  storedUri,
  size = 100,
  showEditMark,
  disabled,
  onChange,
}: LogoFieldProps) {
  const themeColor = useThemeColor();
  // Can come out empty, in which case the add-a-photo icon from the app's own assets is drawn.
  const uri = chosenPictureUri(choice, storedUri);

  async function choose() {
    const chosen = await choosePicture("Add a Photo");
    if (chosen) onChange(chosen);
  }

  // When disabled, the image gets no press handler at all, though it still shows the logo and, if
  // asked for, the edit mark.
  return (
    <AvatarImage
      size={normalizePixel(size)}
      label={translate("Add a Photo")}
      source={uri ? { uri } : { uri: AppImages.icon_add_a_photo.img, fromAsset: true }}
      onPress={disabled ? undefined : choose}
      style={styles.logo}
    >
      {showEditMark && (
        <View style={styles.editMark}>
          <Icon name="pencil" size={14} color={themeColor} />
        </View>
      )}
    </AvatarImage>
  );
}

/**
 * The edit mark is positioned absolutely, so it sits over the bottom right corner without moving
 * the image.
 */
const styles = StyleSheet.create({
  logo: { alignSelf: "center", marginTop: normalizePixel(10) },
  editMark: {
    position: "absolute",
    right: 0,
    bottom: 0,
    padding: normalizePixel(5),
    borderRadius: normalizePixel(12),
    backgroundColor: Palette.color.COLOR_WHITE,
    boxShadow: "0 1px 3px rgba(0, 0, 0, 0.25)",
  },
});
