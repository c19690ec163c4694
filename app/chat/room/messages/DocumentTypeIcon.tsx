/*
 * Draws a document outline with up to three letters of the file's extension across its lower part,
 * hidden from screen readers.
 */
import { StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { Icon } from "@/components/Icon";

interface DocumentTypeIconProps {
  /** The file's extension. */
  mimeType: string;
  size: number;
  color: string;
}

/**
 * "docx" is shown as "DOC" and an empty extension as "PDF". At size 35 the letters are 7 high.
 */
export function DocumentTypeIcon({ mimeType, size, color }: DocumentTypeIconProps) {
  return (
    <View aria-hidden>
      <Icon name="document-outline" size={size} color={color} />
      <AppText font="bold" size={size / 5} color={color} centered numberOfLines={1} style={styles.label}>
        {mimeType.slice(0, 3).toUpperCase() || "PDF"}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({ label: { position: "absolute", left: 0, right: 0, bottom: "22%" } });
