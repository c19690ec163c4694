/*
 * Shows who is writing, the post type and the pin above the editor's fields. Type and pin are read
 * from the editor's content. A tap on the pin writes straight to the store, while a newly chosen
 * type goes through the editor's changePostType. The only state held here is whether the type
 * sheet is open.
 */
import { Image } from "expo-image";
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { AvatarImage } from "@/components/AvatarImage";
import { Touchable } from "@/components/buttons/Touchable";
import { Icon } from "@/components/Icon";
import { translate } from "@/core/i18n/translate";
import { AppImages } from "@/core/look/AppImages";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { getInitials } from "@/core/text/getInitials";
import { getUserFirstName } from "@/core/user/currentUser";
import { isArticle } from "@/posts/composer/newPostType";
import { postTypeOptions } from "@/posts/composer/sheets/postTypeOptions";
import { RadioSelectionSheet } from "@/posts/composer/sheets/RadioSelectionSheet";
import { useAppSelector } from "@/store/hooks";
import type { Editor } from "./usePostEditor";

/**
 * Built once as the module loads, and shared by each header that is drawn.
 */
const OPTIONS = postTypeOptions(
  "Keeping it simple! just create your post on zarnel with or without media.",
  "When you have more to share, this is a great option for you to compose your Article! User can check out more in-depth information to your post.",
);

/** The author, the post type and the pin. */
export function EditorHeader({ editor }: { editor: Editor }) {
  const { postType, pinPost } = editor.content;
  // The stored name may be an empty string, which is why the fallback below uses || and not ??,
  // which would let "" through.
  const { userName: storedName, userAvatarURI } = useAppSelector((state) => state.userAvatarReducer);
  // That slice stays empty until the picture has been fetched.
  const userName = storedName || getUserFirstName();
  // Set by a tap on the pill, and cleared both by a choice and by the sheet's own close.
  const [choosingType, setChoosingType] = useState(false);
  const typeIcon = isArticle(postType) ? AppImages.icon_article_post_icon : AppImages.icon_short_post_icon;
  const pinIcon = pinPost ? AppImages.icon_pin_select : AppImages.icon_pin_unselect;

  // The middle column takes the free width and so pushes the pin to the end of the row. The pill
  // prints postType itself, so the type's value is also what the member reads: changing the value
  // changes the label.
  return (
    <View style={styles.row}>
      <AvatarImage size={normalizePixel(40)} source={userAvatarURI} title={getInitials(userName)} />
      <View style={styles.column}>
        <AppText font="bold" numberOfLines={2}>
          {userName}
        </AppText>
        <Touchable hitSlop={8} onPress={() => setChoosingType(true)} style={styles.pill}>
          <Image alt="" source={typeIcon.img} contentFit="contain" style={styles.typeIcon} />
          <AppText size={11} color={Palette.color.COLOR_BROWNIES_GREY}>
            {postType}
          </AppText>
          <Icon name="caret-down" size={10} />
        </Touchable>
      </View>
      <Touchable
        role="switch"
        aria-checked={pinPost}
        label={translate("Pin To Top")}
        hitSlop={10}
        onPress={() => editor.store.change({ pinPost: !pinPost })}
      >
        <Image alt="" source={pinIcon.img} contentFit="contain" style={styles.pin} />
      </Touchable>
      <RadioSelectionSheet
        visible={choosingType}
        headerTitle={translate("Choose your post type")}
        options={OPTIONS}
        selectedId={postType}
        onSelectItem={(chosen) => {
          // The sheet closes whatever changePostType then does with the choice, and also when the
          // type already in use is picked again.
          setChoosingType(false);
          editor.changePostType(chosen);
        }}
        onClose={() => setChoosingType(false)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: normalizePixel(10), padding: normalizePixel(14) },
  column: { flex: 1, alignItems: "flex-start", gap: normalizePixel(3) },
  pill: {
    flexDirection: "row",
    alignItems: "center",
    gap: normalizePixel(5),
    paddingHorizontal: normalizePixel(8),
    paddingVertical: normalizePixel(3),
    borderWidth: 1,
    borderRadius: normalizePixel(12),
    borderColor: Palette.color.COLOR_VERY_LIGHT_PINK,
  },
  typeIcon: { width: normalizePixel(12), height: normalizePixel(12) },
  pin: { width: normalizePixel(28), height: normalizePixel(28) },
});
