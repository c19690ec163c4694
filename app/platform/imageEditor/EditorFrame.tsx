/*
 * Frames an editor with a title bar, a stage, a row of options and a row of tools. The stage's
 * content is a function of its size, so nothing is drawn there until the layout has been measured.
 * Done runs `onDone` behind a spinner; a rejection brings the button back with a message in place
 * of the title, so that saving can be tried again.
 */
import { type ReactNode, use, useState } from "react";
import { ActivityIndicator, StyleSheet, Text, View } from "react-native";
import { useMeasuredSize } from "@/platform/gestures/useMeasuredSize";
import type { Size } from "@/platform/images/types";
import { ToolButton } from "./ToolButton";
import { TranslateContext } from "./texts";

interface Props {
  title: string;
  tools: ReactNode;
  /** Above the tools, such as a row of colours. */
  options?: ReactNode;
  children(stage: Size): ReactNode;
  onCancel(): void;
  onDone(): Promise<void>;
}

/** The dark screen around the cropper and the photo editor. */
export function EditorFrame({ title, tools, options, children, onCancel, onDone }: Props) {
  const translate = use(TranslateContext);
  const [stage, onLayout] = useMeasuredSize();
  const [status, setStatus] = useState<"editing" | "saving" | "failed">("editing");

  // Success sets no status: the spinner stays until the owner takes the frame away.
  function save() {
    setStatus("saving");
    onDone().catch(() => setStatus("failed"));
  }

  return (
    <View style={styles.screen}>
      <View style={styles.bar}>
        <ToolButton icon="close" label="Cancel" onPress={onCancel} />
        <Text role="heading" style={styles.title}>
          {status === "failed" ? translate("The picture could not be saved.") : title}
        </Text>
        {status === "saving" ? (
          <ActivityIndicator color="#fff" style={styles.spinner} />
        ) : (
          <ToolButton icon="checkmark" label="Done" onPress={save} />
        )}
      </View>
      <View style={styles.stage} onLayout={onLayout}>
        {stage && children(stage)}
      </View>
      <View style={styles.options}>{options}</View>
      <View style={[styles.bar, styles.tools]}>{tools}</View>
    </View>
  );
}

/**
 * The options row keeps its height even when empty, so choosing a tool does not resize the stage.
 * The spinner is as large as the button it replaces, which keeps the title in place.
 */
const styles = StyleSheet.create({
  screen: { flex: 1 },
  bar: { flexDirection: "row", alignItems: "center", padding: 6 },
  tools: { justifyContent: "space-evenly" },
  title: { flex: 1, color: "#fff", fontSize: 17, fontWeight: "600", textAlign: "center" },
  spinner: { width: 48, height: 48 },
  stage: { flex: 1, alignItems: "center", justifyContent: "center", overflow: "hidden", userSelect: "none" },
  options: { height: 52, justifyContent: "center" },
});
