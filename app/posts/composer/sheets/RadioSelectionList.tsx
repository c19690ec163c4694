/*
 * Renders options as one radio group in the order given, marking the row whose id equals
 * `selectedId` and reporting taps by id.
 */
import { View } from "react-native";
import { RadioSelectionItemView, type RadioSelectionOption } from "./RadioSelectionItemView";

export interface RadioSelectionListProps<Id extends string> {
  options: readonly RadioSelectionOption<Id>[];
  /**
   * When it is absent, no row is checked.
   */
  selectedId?: Id;
  /**
   * `NoInfer` keeps the callback from widening `Id`, which is settled by the options and the
   * selected id.
   */
  onSelectItem(id: NoInfer<Id>): void;
}

export function RadioSelectionList<Id extends string>({
  options,
  selectedId,
  onSelectItem,
}: RadioSelectionListProps<Id>) {
  return (
    <View role="radiogroup">
      {options.map((option) => (
        <RadioSelectionItemView
          key={option.id}
          option={option}
          isSelected={option.id === selectedId}
          lastItem={option === options.at(-1)}
          onSelect={() => onSelectItem(option.id)}
        />
      ))}
    </View>
  );
}
