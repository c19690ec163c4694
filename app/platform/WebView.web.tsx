/*
 * Shows a page in the browser once `usePageSource` has a source for it, and an empty view until
 * then. The address or the HTML text serves as the key, so a different source mounts a new frame
 * instead of updating the old one.
 */
import { StyleSheet, View } from "react-native";
import { PageFrame } from "./page/PageFrame.web";
import { usePageSource } from "./page/usePageSource";
import type { WebViewProps } from "./WebView.types";

export function WebView(props: WebViewProps) {
  const source = usePageSource(props.source);
  return (
    <View style={[styles.fill, props.decorative && styles.untouchable, props.style]}>
      {source && <PageFrame key={"uri" in source ? source.uri : source.html} {...props} source={source} />}
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flexGrow: 1 }, untouchable: { pointerEvents: "none" } });
