import { StyleSheet } from "react-native";
import { cutMarkup } from "@/components/html/editorMarkup";
import { HtmlView } from "@/components/html/HtmlView";
import { normalizePixel } from "@/core/look/metrics";

/** More than a dozen lines show, even with many tags, and no more than is quickly laid out. */
const MOST_CHARACTERS = 10_000;

/** The title of a post in a list: a dozen lines of it at most. */
export const CardTitle = ({ title = "" }: { title?: string }) => (
  <HtmlView html={cutMarkup(title, MOST_CHARACTERS)} bold size={16} style={styles.title} />
);

const styles = StyleSheet.create({ title: { maxHeight: normalizePixel(280), overflow: "hidden" } });
