import { StyleSheet } from "react-native";
import { HtmlView } from "@/components/html/HtmlView";
import { normalizePixel } from "@/core/look/metrics";

/** The title of a post in a list: a dozen lines of it at most. */
export const CardTitle = ({ title }: { title?: string }) => (
  <HtmlView html={title} bold size={16} style={styles.title} />
);

const styles = StyleSheet.create({ title: { maxHeight: normalizePixel(280), overflow: "hidden" } });
