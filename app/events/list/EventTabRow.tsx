import { StyleSheet, View } from "react-native";
import { UnderlineTabButton } from "@/components/UnderlineTabButton";
import { translate } from "@/core/i18n/translate";
import { Palette } from "@/core/look/Palette";

interface EventTabRowProps {
  isGoingTab: boolean;
  onSelect(isGoingTab: boolean): void;
}

export const EventTabRow = ({ isGoingTab, onSelect }: EventTabRowProps) => (
  <View role="tablist" style={styles.row}>
    <UnderlineTabButton
      title={translate("All Events")}
      isSelected={!isGoingTab}
      onPress={() => onSelect(false)}
    />
    <UnderlineTabButton title={translate("Going")} isSelected={isGoingTab} onPress={() => onSelect(true)} />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: "row", backgroundColor: Palette.color.COLOR_WHITE },
});
