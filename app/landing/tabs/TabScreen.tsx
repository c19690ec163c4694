import { type ComponentProps, useDeferredValue } from "react";
import { StyleSheet, View } from "react-native";
import { screenFrame } from "@/components/frames/screenFrame";
import { Constant } from "@/core/Constant";
import { Palette } from "@/core/look/Palette";

type Layout = ComponentProps<typeof screenFrame> & { route: { name: string } };

/**
 * A tab's screen takes long to build for the first time. The frame after the tap only marks the tab, and the
 * screen follows. The tab of the start has no tap to answer.
 */
export function TabScreen({ route, ...layout }: Layout) {
  const isBuilt = useDeferredValue(true, route.name === Constant.TAB_NAME_HOME);
  return isBuilt ? screenFrame(layout) : <View style={styles.blank} />;
}

const styles = StyleSheet.create({ blank: { flex: 1, backgroundColor: Palette.color.COLOR_WHITE } });
