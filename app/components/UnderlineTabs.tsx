/*
 * Turns a list of tab names into a row of buttons and reports the pressed name to the caller. The
 * caller owns the selection: a press changes nothing here until a new `selected` comes in.
 */
import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { translate } from "@/core/i18n/translate";
import { Palette } from "@/core/look/Palette";
import { UnderlineTabButton } from "./buttons/UnderlineTabButton";

/**
 * `NoInfer` keeps the callbacks from widening `Tab`. The names must be unique, since they also
 * serve as React keys.
 */
interface UnderlineTabsProps<Tab extends string> {
  /** Each tab's name is also the key of its title. */
  tabs: readonly Tab[];
  /**
   * When undefined, no tab is marked.
   */
  selected: Tab | undefined;
  onSelect(tab: NoInfer<Tab>): void;
  renderBadge?(tab: NoInfer<Tab>): ReactNode;
  color?: string;
  style?: StyleProp<ViewStyle>;
}

/** A row of text tabs. */
export function UnderlineTabs<Tab extends string>({
  tabs,
  selected,
  onSelect,
  renderBadge,
  color,
  style,
}: UnderlineTabsProps<Tab>) {
  return (
    <View role="tablist" style={[styles.row, style]}>
      {tabs.map((tab) => (
        <UnderlineTabButton
          key={tab}
          title={translate(tab)}
          badge={renderBadge?.(tab)}
          color={color}
          isSelected={tab === selected}
          onPress={() => onSelect(tab)}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", backgroundColor: Palette.color.COLOR_WHITE },
});
