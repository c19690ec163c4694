/*
 * Draws one row of a settings list in one of two forms. With onPress the whole row is touchable
 * and ends in a chevron or the caller's accessory; without it the row is a plain view, and a
 * switch in it takes the presses.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { Touchable, type TouchableProps } from "@/components/buttons/Touchable";
import { CommonStyles } from "@/components/CommonStyles";
import { ThemedSwitch } from "@/components/form/ThemedSwitch";
import { Icon } from "@/components/Icon";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";

interface SettingsRowProps extends Pick<TouchableProps, "onPress" | "role" | "aria-checked"> {
  title: string;
  /** The current choice, shown before the chevron. */
  detail?: string;
  /** Drawn in place of the chevron. */
  accessory?: ReactNode;
  /**
   * The title of the row is also passed on as the switch's label.
   */
  toggle?: { value: boolean; onChange(isOn: boolean): void };
  hidden?: boolean;
}

const { color: colors } = Palette;
/**
 * One element shared by the rows, as it depends on no props. It is only the default, so passing
 * null as the accessory leaves the end of the row empty.
 */
const chevron = <Icon name="chevron-forward" size={18} color={colors.COLOR_PINKISH_GREY} />;

/** One line of a settings list: it leads somewhere, or it holds a switch. */
export function SettingsRow({
  title,
  detail,
  accessory = chevron,
  toggle,
  hidden,
  ...press
}: SettingsRowProps) {
  if (hidden) return null;
  const content = (
    <>
      <AppText font="semiBold" style={CommonStyles.defaultFlex}>
        {title}
      </AppText>
      {detail ? <AppText color={colors.COLOR_WARM_GREY}>{detail}</AppText> : null}
      {toggle && <ThemedSwitch label={title} {...toggle} />}
    </>
  );
  // The accessory, role and aria-checked have no effect here, since only a touchable row uses
  // them.
  if (!press.onPress) return <View style={styles.row}>{content}</View>;
  return (
    <Touchable {...press} style={styles.row}>
      {content}
      {accessory}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: normalizePixel(8),
    minHeight: normalizePixel(52),
    marginHorizontal: normalizePixel(20),
    paddingVertical: normalizePixel(8),
    borderBottomWidth: 1,
    borderBottomColor: colors.COLOR_BORDER_GREY,
  },
});
