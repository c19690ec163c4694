/*
 * Shows the input for a web link's address, with the link type's picture in a corner. It passes
 * the stored address in as the first text and hands the result to `onEndEditing`, without state of
 * its own. `WebLinkContentItem` uses it with `hideModuleButton`, since the board there has a
 * delete button already.
 */
import { StyleSheet, View } from "react-native";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import type { WebContent } from "@/posts/model/content/PostContentItem";
import { ContentActionBoard } from "@/posts/model/items/board/ContentActionBoard";
import { LinkInput } from "@/posts/model/items/links/LinkInput";
import { LinkTypeIcon } from "./LinkTypeIcon";

interface WebLinkEditorProps {
  data: { value: WebContent };
  postURLSchemeId?: string;
  /** Hides the delete button. */
  hideModuleButton?: boolean;
  onPressDelete?(): void;
  onEndEditing?(url: string): void;
  onActionURLSchemeList?(): void;
}

export function WebLinkEditor(props: WebLinkEditorProps) {
  return (
    <LinkInput
      icon="link"
      placeholder={translate("Paste the URL link here")}
      initialText={props.data.value.url}
      onEndEditing={props.onEndEditing}
    >
      {!props.hideModuleButton && <ContentActionBoard onDelete={props.onPressDelete} />}
      <View style={styles.linkType}>
        <LinkTypeIcon id={props.postURLSchemeId} onPress={props.onActionURLSchemeList} />
      </View>
    </LinkInput>
  );
}

/**
 * Taken out of the layout, so the picture lies over the bottom right corner and pushes nothing
 * aside.
 */
const styles = StyleSheet.create({
  linkType: {
    position: "absolute",
    right: normalizePixel(5),
    bottom: normalizePixel(5),
    padding: normalizePixel(2),
    borderWidth: 1,
    borderRadius: normalizePixel(10),
    borderColor: Palette.color.COLOR_BORDER_LIGHT_GREY,
    backgroundColor: Palette.color.COLOR_WHITE,
  },
});
