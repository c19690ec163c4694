import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";

interface ProgressRowProps {
  /** Names what is counted. Screen readers say it with the place. */
  label: string;
  /** Counted from 0. */
  position: number;
  length: number;
  style?: StyleProp<ViewStyle>;
  /** A dot for each place. */
  children: ReactNode;
}

/** A row of dots that shows one's place among steps or pages. */
export const ProgressRow = ({ label, position, length, style, children }: ProgressRowProps) => (
  <View
    accessible
    role="progressbar"
    aria-label={label}
    aria-valuemin={1}
    aria-valuemax={length}
    aria-valuenow={position + 1}
    aria-valuetext={`${position + 1} / ${length}`}
    style={[styles.row, style]}
  >
    {children}
  </View>
);

const styles = StyleSheet.create({ row: { flexDirection: "row" } });
