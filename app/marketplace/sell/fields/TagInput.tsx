/*
 * Edits a list of tags together with the text being typed, both of which the caller holds. Typing
 * runs through `typeIntoTags`, which decides whether the text becomes tags, and leaving the input
 * runs through `endTag`, which takes the last word without a comma. Both answer with tags and text
 * as a pair, and `onChange` passes that pair on whole.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/buttons/Touchable";
import { AppTextInput } from "@/components/form/AppTextInput";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { Icon } from "@/components/Icon";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { fieldStyles } from "./Labelled";
import { endTag, FRESH_TEXT, typeIntoTags } from "./typeIntoTags";

interface TagInputProps {
  tags: readonly string[];
  /** What is being typed. */
  text: string;
  /**
   * Tags and text have to be stored together: when a comma ends a tag, the same call adds the tag
   * and resets the text to the blank.
   */
  onChange(changed: ReturnType<typeof typeIntoTags>): void;
}

/** Tags as chips, which a tap removes, above the input that makes more. */
export function TagInput({ tags, text, onChange }: TagInputProps) {
  const [isFocused, setFocused] = useState(false);
  const themeColor = useThemeColor();

  // A tag is its own key and is removed by its value, so the tags have to be distinct;
  // `typeIntoTags` adds none that is already there. Removing a chip leaves the half-typed text
  // alone.
  return (
    <>
      {tags.length > 0 && (
        <View style={styles.chips}>
          {tags.map((tag) => (
            <Touchable
              key={tag}
              label={`${translate("Remove tag")} ${tag}`}
              onPress={() => onChange({ tags: tags.filter((other) => other !== tag), text })}
              style={styles.chip}
            >
              <AppText size={13} numberOfLines={1} style={styles.tag}>
                {tag}
              </AppText>
              <Icon name="close" size={14} />
            </Touchable>
          ))}
        </View>
      )}
      <View
        style={[fieldStyles.box, styles.frame, isFocused ? { borderColor: themeColor } : fieldStyles.resting]}
      >
        {/* The starting blank would hide the input's own placeholder. */}
        {text === FRESH_TEXT && (
          <AppText aria-hidden color={Palette.color.COLOR_PLACEHOLDER_LIGHT_GREY} style={styles.placeholder}>
            {translate("Please Enter Tags")}
          </AppText>
        )}
        <AppTextInput
          aria-label={translate("Search Tags")}
          autoCapitalize="none"
          autoCorrect={false}
          value={text}
          onChangeText={(typed) => onChange(typeIntoTags(tags, typed))}
          onFocus={() => setFocused(true)}
          onBlur={() => {
            setFocused(false);
            // With the tags ["old"] and the text " garden", this gives ["old", "garden"] and the
            // blank.
            const ended = endTag(tags, text);
            // `endTag` hands back the very same array when it made no tag, so comparing references
            // is enough to skip a needless change.
            if (ended.tags !== tags) onChange(ended);
          }}
          style={[fieldStyles.text, styles.input]}
        />
      </View>
    </>
  );
}

/**
 * The placeholder is positioned absolutely so that it takes no room from the input, and it
 * receives no touches itself.
 */
const styles = StyleSheet.create({
  chips: { flexDirection: "row", flexWrap: "wrap", gap: normalizePixel(6) },
  chip: {
    flexDirection: "row",
    alignItems: "center",
    gap: normalizePixel(4),
    maxWidth: "100%",
    height: normalizePixel(30),
    paddingHorizontal: normalizePixel(12),
    borderRadius: normalizePixel(15),
    backgroundColor: Palette.color.COLOR_BORDER_LIGHT_GREY,
  },
  tag: { flexShrink: 1 },
  frame: { justifyContent: "center" },
  placeholder: { position: "absolute", left: normalizePixel(16), pointerEvents: "none" },
  input: { height: normalizePixel(46), paddingHorizontal: normalizePixel(11) },
});
