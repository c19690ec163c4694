/*
 * Joins the editor's parts into one scrolling form around the single Editor object that
 * usePostEditor returns. The fields read their text from editor.content and write each change to
 * the store, so the form holds no text of its own. The title and the write-up are drawn only for
 * an article. The tool bar stands below the scrolling part and follows the focus: the cover text
 * turns it on, the title and the text sections turn it off.
 */
import { useRef } from "react";
import { ScrollView, StyleSheet } from "react-native";
import { HeaderTextButton } from "@/components/buttons/HeaderTextButton";
import { FormTextInput } from "@/components/form/FormTextInput";
import { ScreenContainer, type ScreenContainerProps } from "@/components/frames/ScreenContainer";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { useRevealFocusedInput } from "@/platform/keyboard/useRevealFocusedInput";
import { ComposerFrame } from "@/posts/composer/ComposerFrame";
import { LocationMarkerModal } from "@/posts/composer/location/LocationMarkerModal";
import { isArticle } from "@/posts/composer/newPostType";
import { SeparatorBar } from "@/posts/composer/SeparatorBar";
import { UnfinishedFields } from "@/posts/model/items/links/unfinishedFields";
import { EditorHeader } from "./EditorHeader";
import { GrowingField } from "./GrowingField";
import { MainContentArea } from "./MainContentArea";
import { SectionsArea } from "./SectionsArea";
import { MainContentToolBar } from "./ToolBars";
import { useMainContent } from "./useMainContent";
import { type PostEditorInput, usePostEditor } from "./usePostEditor";

/**
 * The component splits these again: the two header props go to ScreenContainer, the rest to
 * usePostEditor.
 */
type PostEditorProps = PostEditorInput & Pick<ScreenContainerProps, "headerTitle" | "backIcon">;

/** The screen on which a short post or an article is written. */
export function PostEditor({ headerTitle, backIcon, ...input }: PostEditorProps) {
  // Comes first because useMainContent works on the editor returned here.
  const editor = usePostEditor(input);
  const { store, content, setShowsToolBar } = editor;
  const main = useMainContent(editor);
  // Follows the type as it is now, so a switch in the header shows or hides the title and the
  // sections. Hiding them here takes nothing out of the store.
  const article = isArticle(content.postType);

  // Used for revealing a focused input and for scrolling to a new section. It is null once the
  // screen is gone, so a timer that fires late does nothing.
  const scrollView = useRef<ScrollView>(null);
  const revealsInput = useRevealFocusedInput((y) => scrollView.current?.scrollTo({ y }));
  // A new section has to be laid out first.
  const scrollToEnd = () => setTimeout(() => scrollView.current?.scrollToEnd({ animated: true }), 200);

  // The description is one and the same field for both types: only its placeholder changes, and
  // text typed for a short post stays as the article's cover text. UnfinishedFields wraps the
  // whole scroll view, so that its value covers the main content and the sections alike. With taps
  // persisting as "handled", a button in the form reacts to the first tap while the keyboard is
  // up, where that tap would otherwise just close the keyboard.
  return (
    <ComposerFrame>
      <ScreenContainer
        edgeToEdge
        headerTitle={headerTitle}
        backIcon={backIcon}
        goBack={editor.onActionBack}
        sideContainer={styles.headerSide}
        rightContent={
          <HeaderTextButton title={translate("Preview").toUpperCase()} onPress={editor.proceedToNextPage} />
        }
      >
        <UnfinishedFields value={editor.unfinishedFields}>
          <ScrollView
            ref={scrollView}
            {...revealsInput}
            showsVerticalScrollIndicator={false}
            keyboardShouldPersistTaps="handled"
          >
            <EditorHeader editor={editor} />
            {article && (
              <>
                <FormTextInput
                  props={{
                    input: content.postTitle,
                    placeholder: translate("Article Post Title"),
                    viewStyle: styles.titleBox,
                    textStyle: styles.title,
                  }}
                  onChangeText={(postTitle: string) => store.change({ postTitle })}
                  onFocus={() => setShowsToolBar(false)}
                />
                <SeparatorBar />
              </>
            )}
            <GrowingField
              text={content.postDescription}
              placeholder={translate(article ? "Write your article’s cover content here" : "Write your post")}
              minHeight={148}
              onChangeText={(postDescription) => store.change({ postDescription })}
              onFocus={() => setShowsToolBar(true)}
            />
            <MainContentArea editor={editor} onEditLocation={main.markLocation} />
            {article && (
              <>
                <SeparatorBar text={translate("Full article write-up below")} />
                <SectionsArea editor={editor} scrollToEnd={scrollToEnd} />
              </>
            )}
          </ScrollView>
        </UnfinishedFields>
        {/* The frame shrinks for the keyboard, so the bar rides on top of it. */}
        {editor.showsToolBar && <MainContentToolBar onPress={main.pressTool} />}
        <LocationMarkerModal {...main.markerModal} />
      </ScreenContainer>
    </ComposerFrame>
  );
}

const styles = StyleSheet.create({
  headerSide: { minWidth: normalizePixel(110) },
  titleBox: { marginTop: 0, borderWidth: 0 },
  title: { fontFamily: Palette.fonts.FONT_MULI_BOLD, fontSize: normalizePixel(17) },
});
