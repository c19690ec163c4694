import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { translate } from "@/core/i18n/translate";
import { UnderlineTabButton } from "./UnderlineTabButton";

interface UnderlineTabsProps<Tab extends string> {
  /** Each tab's name is also the key of its title. */
  tabs: readonly Tab[];
  selected: Tab | undefined;
  onSelect(tab: NoInfer<Tab>): void;
  color?: string;
  style?: StyleProp<ViewStyle>;
}

/** A row of text tabs. */
export function UnderlineTabs<Tab extends string>({
  tabs,
  selected,
  onSelect,
  color,
  style,
}: UnderlineTabsProps<Tab>) {
  return (
    <View role="tablist" style={[styles.row, style]}>
      {tabs.map((tab) => (
        <UnderlineTabButton
          key={tab}
          title={translate(tab)}
          color={color}
          isSelected={tab === selected}
          onPress={() => onSelect(tab)}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: "row" } });
