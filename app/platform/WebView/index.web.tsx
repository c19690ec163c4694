/*
 * Resolves the source and hands it to `PageFrame`, which sits in a view that can be closed to
 * touches. `PageFrame` copies its first source into state and begins its history there, so the key
 * has to change with the source for a new one to show.
 */
import { StyleSheet, View } from "react-native";
import { PageFrame } from "./PageFrame.web";
import type { WebViewProps } from "./types";
import { usePageSource } from "./usePageSource";

export function WebView(props: WebViewProps) {
  const source = usePageSource(props.source);
  return (
    <View style={[styles.fill, props.decorative && styles.untouchable, props.style]}>
      {source && <PageFrame key={"uri" in source ? source.uri : source.html} {...props} source={source} />}
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flexGrow: 1 }, untouchable: { pointerEvents: "none" } });
