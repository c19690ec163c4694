/*
 * Shows one text section of an article as a growing input, together with the board that carries
 * its section actions and the delete. The text is held by the caller: an edit leaves through
 * onChangeText and comes back as text.
 */
import { StyleSheet, View } from "react-native";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { ContentActionBoard, type SectionProps } from "@/posts/model/items/board/ContentActionBoard";
import { GrowingField } from "./GrowingField";

interface AdditionalTextSectionProps {
  text: string;
  section: SectionProps;
  onChangeText(text: string): void;
  onFocus(): void;
  onPressDelete(): void;
}

/**
 * What is left in field goes to the input whole, so a prop added to the interface reaches
 * GrowingField too.
 */
export function AdditionalTextSection({ section, onPressDelete, ...field }: AdditionalTextSectionProps) {
  return (
    <View style={styles.section}>
      <GrowingField {...field} placeholder={translate("Write your article")} minHeight={80} />
      <ContentActionBoard section={section} onDelete={onPressDelete} />
    </View>
  );
}

const styles = StyleSheet.create({
  // Keeps the text clear of the buttons on its corner.
  section: { paddingTop: normalizePixel(12) },
});
