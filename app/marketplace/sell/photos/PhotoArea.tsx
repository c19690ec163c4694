/*
 * Shows the listing's photos in a gallery, with buttons to add and to edit them. Adding is left to
 * the caller through `onAdd`, while editing opens `EditPhotos`, which works on the same photos and
 * reports through the same `onChange`. The gallery therefore follows each deletion or move as soon
 * as the caller passes the new array back.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/buttons/Touchable";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { HtmlView } from "@/components/html/HtmlView";
import { Icon, type IconName } from "@/components/Icon";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { ItemGallery } from "@/marketplace/ItemGallery";
import { EditPhotos } from "./EditPhotos";
import type { PhotoListProps } from "./PhotoRow";

/** The listing's photos, with the ways to add, delete and reorder them. */
export function PhotoArea({ photos, onChange, onAdd }: PhotoListProps & { onAdd(): void }) {
  const [isEditing, setEditing] = useState(false);
  // The edit button needs a photo, but the editor depends on `isEditing` alone. Deleting the last
  // photo in it thus hides the button and leaves the editor open until it is closed.
  return (
    <View style={styles.area}>
      <ItemGallery photos={photos} />
      <View style={styles.buttons}>
        <PhotoButton icon="camera-outline" title="Add Photos" onPress={onAdd} />
        {photos.length > 0 && (
          <PhotoButton icon="create-outline" title="Edit Photos" onPress={() => setEditing(true)} />
        )}
      </View>
      <HtmlView html={translate("Upload Photo Message")} size={12} color={Palette.color.COLOR_WARM_GREY} />
      <EditPhotos visible={isEditing} photos={photos} onChange={onChange} onClose={() => setEditing(false)} />
    </View>
  );
}

/**
 * `title` is a translation key, translated here. The two buttons share the row's width equally
 * through `flex: 1`.
 */
function PhotoButton({ icon, title, onPress }: { icon: IconName; title: string; onPress(): void }) {
  const backgroundColor = useThemeColor();
  return (
    <Touchable onPress={onPress} style={[styles.button, { backgroundColor }]}>
      <Icon name={icon} size={20} color={Palette.color.COLOR_WHITE} />
      <AppText font="bold" color={Palette.color.COLOR_WHITE}>
        {translate(title)}
      </AppText>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  area: { gap: normalizePixel(10) },
  buttons: { flexDirection: "row", gap: normalizePixel(10) },
  button: {
    flex: 1,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    gap: normalizePixel(8),
    height: normalizePixel(42),
    borderRadius: normalizePixel(10),
  },
});
