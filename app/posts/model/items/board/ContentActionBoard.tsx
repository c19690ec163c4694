/*
 * Builds the row of buttons on a content item that is being edited: the item's own action if it
 * has one, the two moves for an article section, and Delete at the end. It holds no state; the
 * host supplies position and callbacks and carries out the change. Labels are translated as they
 * are drawn, and the untranslated label serves as the React key, so two buttons on one board must
 * not share a label.
 */
import { StyleSheet, View } from "react-native";
import { Icon, type IconName } from "@/components/Icon";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { RoundIconButton } from "./RoundIconButton";

/** What an item needs to be moved among the sections of an article. */
export interface SectionProps {
  /** The item's position in its host's list. */
  index?: number;
  /**
   * Without this the board shows no move buttons, and the other fields here have no effect on it.
   */
  isAdditionalContent?: boolean;
  isLastItem?: boolean;
  onMoveUpAddnContent?(): void;
  onMoveDownAddnContent?(): void;
}

interface BoardButton {
  /** Not translated yet. */
  label: string;
  icon: IconName;
  disabled?: boolean;
  onPress?(): void;
}

interface ContentActionBoardProps {
  /** The item's own button, which comes first. */
  action?: BoardButton;
  section?: SectionProps;
  onDelete?(): void;
}

export const settingsButton = (onPress?: () => void): BoardButton => ({
  label: "Settings",
  icon: "settings-outline",
  onPress,
});

/**
 * With `index` left out, "Move up" stays enabled, since undefined is not 0.
 */
const moveButtons = (section: SectionProps): BoardButton[] => [
  { label: "Move up", icon: "arrow-up", disabled: section.index === 0, onPress: section.onMoveUpAddnContent },
  {
    label: "Move down",
    icon: "arrow-down",
    disabled: section.isLastItem,
    onPress: section.onMoveDownAddnContent,
  },
];

/**
 * Indexed by the number of buttons: Delete alone gets 30 units, all four get 88. A fifth button
 * would find no entry and shrink the board to width 0, so this list must grow with the buttons.
 */
const WIDTH_BY_COUNT = [0, 30, 66, 66, 88];

/** The buttons on the top right corner of a content item that is being edited. */
export function ContentActionBoard({ action, section, onDelete }: ContentActionBoardProps) {
  const buttons: BoardButton[] = [
    ...(action ? [action] : []),
    ...(section?.isAdditionalContent ? moveButtons(section) : []),
    { label: "Delete", icon: "trash-outline", onPress: onDelete },
  ];
  return (
    <View style={[styles.board, { width: normalizePixel(WIDTH_BY_COUNT[buttons.length] ?? 0) }]}>
      {buttons.map(({ label, icon, ...button }) => (
        <RoundIconButton
          key={label}
          {...button}
          label={translate(label)}
          imageView={<Icon name={icon} size={15} color={Palette.color.COLOR_PLACEHOLDER_LIGHT_GREY} />}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  board: {
    position: "absolute",
    top: normalizePixel(-8),
    right: normalizePixel(1),
    flexDirection: "row",
    height: normalizePixel(30),
    borderWidth: 1,
    borderRadius: normalizePixel(9),
    borderColor: Palette.color.COLOR_BORDER_LIGHT_GREY,
    backgroundColor: Palette.color.COLOR_WHITE,
  },
});
