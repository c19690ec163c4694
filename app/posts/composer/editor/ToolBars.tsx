/*
 * Draws two tool bars from one shared component, one for the main content and one for an article's
 * sections. Each has a table of kinds, icons and labels, and a tap hands the kind to the caller,
 * who decides what happens with it.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { IconButton } from "@/components/buttons/IconButton";
import type { IconName } from "@/components/Icon";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { keepsFocus } from "@/platform/gestures/keepsFocus";
import { viewType } from "@/posts/model/content/PostContentItem";
import type { MainTool } from "./mainContentRule";

/**
 * A kind added here also needs a case in SectionsArea, which draws nothing for kinds it does not
 * know.
 */
export type SectionTool = viewType.TEXT | viewType.IMAGE | viewType.VIDEO;

/**
 * The label is translated when the bar is drawn, not in the table. It is also the React key, so it
 * must be unique within its table.
 */
type Tool<Kind> = [kind: Kind, icon: IconName, label: string];

/**
 * Buttons appear in the order of the table.
 */
const MAIN_TOOLS: Tool<MainTool>[] = [
  [viewType.IMAGE, "image", "Add pictures"],
  [viewType.VIDEO, "logo-youtube", "Add a video link"],
  [viewType.LOCATION, "location", "Add a location"],
  [viewType.WEB, "link", "Add a web link"],
];

const SECTION_TOOLS: Tool<SectionTool>[] = [
  [viewType.TEXT, "text", "Text section"],
  [viewType.IMAGE, "image", "Picture section"],
  [viewType.VIDEO, "logo-youtube", "Video section"],
];

/**
 * Kind ties the table to its handler, so a handler for section tools cannot be given the main
 * table.
 */
function ToolBar<Kind>(props: {
  tools: Tool<Kind>[];
  style?: StyleProp<ViewStyle>;
  onPress(kind: Kind): void;
}) {
  return (
    <View role="toolbar" {...keepsFocus} style={[styles.bar, props.style]}>
      {props.tools.map(([kind, icon, label]) => (
        <IconButton
          key={label}
          icon={icon}
          size={20}
          hitSlop={0}
          label={translate(label)}
          color={Palette.color.COLOR_PINKISH_GREY}
          onPress={() => props.onPress(kind)}
          style={styles.tool}
        />
      ))}
    </View>
  );
}

/**
 * Just this bar gets the docked look. The other one sits inside a section's box.
 */
export function MainContentToolBar({ onPress }: { onPress(kind: MainTool): void }) {
  return <ToolBar tools={MAIN_TOOLS} onPress={onPress} style={styles.docked} />;
}

export function AdditionalContentToolBar({ onPress }: { onPress(kind: SectionTool): void }) {
  return <ToolBar tools={SECTION_TOOLS} onPress={onPress} />;
}

const styles = StyleSheet.create({
  bar: { flexDirection: "row" },
  docked: {
    borderTopWidth: 1,
    borderTopLeftRadius: normalizePixel(15),
    borderTopRightRadius: normalizePixel(15),
    borderColor: "rgba(0, 0, 0, 0.2)",
    backgroundColor: Palette.color.COLOR_WHITE,
  },
  tool: { flex: 1, alignItems: "center", paddingVertical: normalizePixel(14) },
});
