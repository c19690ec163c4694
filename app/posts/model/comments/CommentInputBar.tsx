/*
 * Draws the bar for writing a comment: attachment preview, mention suggestions, pick buttons, text
 * field and send button. Text and attachment belong to the parent, and each change goes up through
 * a handler and comes back as a prop. The bar itself keeps only whether the pick buttons are
 * unfolded. Typed text and completed mentions take the same way through `onChangeText`, so the
 * parent has a single source for what is sent.
 */
import { useRef, useState } from "react";
import { StyleSheet, type TextInput, View } from "react-native";
import { IconButton } from "@/components/buttons/IconButton";
import { AppTextInput } from "@/components/form/AppTextInput";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import type { IconName } from "@/components/Icon";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { growsWithText } from "@/platform/keyboard/growsWithText";
import { AttachmentPreview } from "./AttachmentPreview";
import type { CommentMedia } from "./CommentMedia";
import { MentionPanel } from "./MentionPanel";
import { type MentionCandidate, useMentions } from "./useMentions";

interface CommentInputBarProps {
  text: string;
  onChangeText(text: string): void;
  /**
   * Never missing: a `uri` of "" stands for no attachment.
   */
  commentMedia: CommentMedia;
  inputHintText: string;
  /** Disables the send button. */
  isCallingAPI?: boolean;
  /** The members who can be mentioned with "@". */
  suggestionsData?: readonly MentionCandidate[];
  /** Each of the three pick buttons is offered when it has its handler. */
  handleInputCamera?(): void;
  handleInputGallery?(): void;
  handleInputAttachment?(): void;
  /**
   * Called by the remove button of the attachment preview.
   */
  handleInputCancel?(): void;
  handleSend(payload: { comment: string }): void;
}

/** Where a comment is written. `useCommentComposer` gives it its text and all the rest. */
export function CommentInputBar({
  text,
  onChangeText,
  commentMedia,
  inputHintText,
  ...props
}: CommentInputBarProps) {
  // True while the pick buttons are shown one by one instead of behind the single add button.
  // Typing or focusing the field folds them again, which gives the field more width.
  const [expanded, setExpanded] = useState(false);
  const input = useRef<TextInput>(null);
  // Works on the current text on every render, so the suggestions follow what the parent holds,
  // even when the text was not typed here.
  const mentions = useMentions(text, props.suggestionsData);
  const themeColor = useThemeColor();

  // The labels are translated only when drawn. Untranslated, they also serve as React keys, so
  // they must differ from each other.
  const sources: { icon: IconName; label: string; onPress?(): void }[] = [
    { icon: "camera-outline", label: "Camera", onPress: props.handleInputCamera },
    { icon: "image-outline", label: "Photo Library", onPress: props.handleInputGallery },
    { icon: "attach", label: "Document", onPress: props.handleInputAttachment },
  ];
  const offered = sources.filter((source) => source.onPress);
  // With no handler at all the list stays empty, so no add button appears that would unfold to
  // nothing. With two handlers there is one add button first, and two buttons after a tap on it.
  const buttons: typeof sources =
    expanded || offered.length === 0
      ? offered
      : [{ icon: "add-circle-outline", label: "Add attachment", onPress: () => setExpanded(true) }];
  // Gives the send button a second reason to appear, so an attachment can be sent without any
  // text.
  const hasAttachment = commentMedia.uri !== "";

  return (
    <View style={styles.bar}>
      {hasAttachment && <AttachmentPreview media={commentMedia} onRemove={props.handleInputCancel} />}
      {mentions.suggestions.length > 0 && (
        <MentionPanel
          suggestions={mentions.suggestions}
          onChoose={(candidate) => {
            // `complete` returns the whole new text, which replaces the old one. The focus then
            // goes back to the field so that writing can continue.
            onChangeText(mentions.complete(candidate));
            input.current?.focus();
          }}
        />
      )}
      <View style={styles.row}>
        {buttons.map(({ label, ...button }) => (
          <IconButton key={label} {...button} label={translate(label)} hitSlop={5} style={styles.button} />
        ))}
        <View style={styles.field}>
          <AppTextInput
            ref={input}
            multiline
            aria-label={inputHintText}
            placeholder={inputHintText}
            value={text}
            onChangeText={(typed) => {
              onChangeText(typed);
              setExpanded(false);
            }}
            onFocus={() => setExpanded(false)}
            style={[styles.input, text === "" ? styles.empty : styles.growing]}
          />
        </View>
        {(text !== "" || hasAttachment) && (
          <IconButton
            icon="send"
            label={translate("Send")}
            size={22}
            color={themeColor}
            disabled={props.isCallingAPI}
            onPress={() => props.handleSend({ comment: text })}
            style={styles.button}
          />
        )}
      </View>
    </View>
  );
}

/**
 * Shared by the empty field and by the least height of the growing one, so the first typed
 * character does not make the bar jump.
 */
const ONE_LINE = normalizePixel(30);
/**
 * The row aligns its items at the bottom, so the buttons stay beside the last line while the field
 * grows. The field stops growing at its `maxHeight`, which keeps a long comment from filling the
 * screen.
 */
const styles = StyleSheet.create({
  bar: {
    borderTopWidth: 1,
    borderColor: Palette.color.COLOR_WHITE_SIX,
    backgroundColor: Palette.color.COLOR_WHITE,
  },
  row: {
    flexDirection: "row",
    alignItems: "flex-end",
    gap: normalizePixel(10),
    paddingHorizontal: normalizePixel(14),
    paddingVertical: normalizePixel(8),
  },
  button: { justifyContent: "center", height: normalizePixel(36) },
  field: {
    flex: 1,
    paddingHorizontal: normalizePixel(14),
    paddingVertical: normalizePixel(3),
    borderRadius: normalizePixel(18),
    backgroundColor: Palette.color.COLOR_WHITE_THREE,
  },
  input: {
    paddingHorizontal: 0,
    paddingVertical: normalizePixel(6),
    fontSize: normalizePixel(13),
    textAlignVertical: "top",
  },
  empty: { height: ONE_LINE },
  growing: { ...growsWithText, minHeight: ONE_LINE, maxHeight: normalizePixel(100) },
});
