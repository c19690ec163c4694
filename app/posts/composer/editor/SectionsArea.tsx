/*
 * Draws an article's additional content as a column of boxes, one for each section, with a button
 * below that adds another. While there are none, a single tappable invitation takes the place of
 * the column. A section of the EMPTY kind shows a tool bar, and the tool picked there goes to
 * chooseKind. Changes are made through sectionActions and show up here again through
 * editor.content.
 */
import { Keyboard, StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { ThemedButton } from "@/components/buttons/ThemedButton";
import { Touchable } from "@/components/buttons/Touchable";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { keepsFocus } from "@/platform/gestures/keepsFocus";
import { type PostContentItem, viewType } from "@/posts/model/content/PostContentItem";
import { ImageContentItem } from "@/posts/model/items/gallery/ImageContentItem";
import { VideoContentItem } from "@/posts/model/items/video/VideoContentItem";
import { VideoLinkEditor } from "@/posts/model/items/video/VideoLinkEditor";
import { AdditionalTextSection } from "./AdditionalTextSection";
import { sectionActions } from "./sectionActions";
import { AdditionalContentToolBar } from "./ToolBars";
import type { Editor } from "./usePostEditor";

/** An article's write-up: texts, pictures and video links in the member's order. */
export function SectionsArea({ editor, scrollToEnd }: { editor: Editor; scrollToEnd(): void }) {
  const themeColor = useThemeColor();
  const sections = editor.content.additionalContent;
  const actions = sectionActions(editor);
  // The main tool bar adds to the main content, so it is put away while the member works on the
  // sections.
  const hideToolBar = () => editor.setShowsToolBar(false);

  // React needs the same hooks on each render, so a new hook has to stand above this early return,
  // as useThemeColor does.
  if (sections.length === 0) {
    const start = () => {
      // This tap is not on a text field, so no onFocus would put the bar away.
      hideToolBar();
      actions.addEmpty();
    };
    return (
      <View {...keepsFocus}>
        <Touchable onPress={start} style={styles.invitation}>
          <AppText color={Palette.color.COLOR_WARM_GREY}>
            {translate("Tap here to create your article content")}
          </AppText>
        </Touchable>
      </View>
    );
  }

  function renderSection(section: PostContentItem) {
    // The field being typed in may go with its section, so the keyboard is closed too. Text and
    // video sections delete through this.
    const remove = () => {
      actions.remove(section);
      Keyboard.dismiss();
    };
    switch (section.type) {
      case viewType.EMPTY:
        // chooseKind gives a promise, and the scroll waits until it has resolved.
        return (
          <>
            <AppText centered color={Palette.color.COLOR_WARM_GREY} style={styles.hint}>
              {translate("Tap one of the tools to start")}
            </AppText>
            <AdditionalContentToolBar
              onPress={(tool) => actions.chooseKind(section, tool).then(scrollToEnd)}
            />
          </>
        );
      // A text section's value is the plain string, so a change replaces it whole.
      case viewType.TEXT:
        return (
          <AdditionalTextSection
            text={section.value}
            section={actions.moveProps(section)}
            onChangeText={(text) => actions.change(section, () => text)}
            onFocus={hideToolBar}
            onPressDelete={remove}
          />
        );
      case viewType.IMAGE:
        return <ImageContentItem {...actions.galleryProps(section)} {...actions.moveProps(section)} />;
      case viewType.VIDEO: {
        // The delete stands after the spread so that it wins over one from videoProps, and the
        // keyboard closes as well.
        const video = { ...actions.videoProps(section), onPressDelete: remove };
        // Without an address there is just the link input, which gets no move props. They are
        // added once the video itself is shown.
        if (!section.value.url) return <VideoLinkEditor {...video} />;
        return <VideoContentItem {...video} {...actions.moveProps(section)} />;
      }
      default:
        return null;
    }
  }

  // The key is the section's id and not its index, so a field keeps its state when sections change
  // places. The spoken label does use the index, counted from 1: the box at index 2 is section 3.
  return (
    <View style={styles.area}>
      {sections.map((section, index) => (
        <View
          key={section.id}
          role="group"
          aria-label={`${translate("Section")} ${index + 1}`}
          style={[styles.box, section.type === viewType.EMPTY && { borderColor: themeColor }]}
        >
          {renderSection(section)}
        </View>
      ))}
      <View {...keepsFocus}>
        <ThemedButton
          title={translate("+ Add a new section")}
          onPress={() => {
            // The section is added first, since scrollToEnd is meant to reach the box that this
            // creates.
            actions.addEmpty();
            scrollToEnd();
          }}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  invitation: { minHeight: normalizePixel(120), padding: normalizePixel(15) },
  area: {
    gap: normalizePixel(16),
    paddingHorizontal: normalizePixel(10),
    paddingVertical: normalizePixel(18),
  },
  box: {
    minHeight: normalizePixel(80),
    borderWidth: 1,
    borderRadius: normalizePixel(5),
    borderColor: Palette.color.COLOR_VERY_LIGHT_PINK,
  },
  hint: { marginTop: normalizePixel(16) },
});
