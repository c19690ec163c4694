/*
 * Renders a labelled row that shows the current choice and, when pressed, opens a radio list
 * inside the same frame. The selection belongs to the caller: a press on an entry goes out through
 * `onValueChange` and returns as `selected`. Only the open state is kept here, and the hint is
 * treated as one more entry, so that a choice can be taken back.
 */
import { useRef, useState } from "react";
import { Keyboard, StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/buttons/Touchable";
import { CommonStyles } from "@/components/CommonStyles";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { Icon } from "@/components/Icon";
import { sameId } from "@/core/json";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { fieldStyles, Labelled } from "./Labelled";

interface FormDropdownProps<Id> {
  label: string;
  hintText: string;
  items: readonly { categoryId: Id; name?: string }[];
  selected: Id | undefined;
  /** Gets nothing for the hint, which is the first entry. */
  onValueChange(selected: Id | undefined): void;
}

/** A field that unfolds its choices below itself. */
export function FormDropdown<Id extends number | string>({
  label,
  hintText,
  items,
  selected,
  onValueChange,
}: FormDropdownProps<Id>) {
  const [isOpen, setOpen] = useState(false);
  // The row stays mounted while the entries come and go, which makes it the place to return the
  // focus to.
  const field = useRef<View>(null);
  const themeColor = useThemeColor();
  // Built anew on each render and compared by reference below. `shown` falls back to this same
  // object, so `entry === hint` and `entry === shown` work without an id of its own.
  const hint = { categoryId: undefined, name: hintText };
  // A selection that matches no item, as while `items` is still empty, displays the hint but
  // leaves `selected` as it is.
  const shown = items.find(({ categoryId }) => sameId(categoryId, selected)) ?? hint;

  function toggle() {
    Keyboard.dismiss();
    setOpen(!isOpen);
  }

  // An `undefined` id comes from the hint and clears the selection. Pressing the entry that is
  // already chosen reports it again.
  function choose(id: Id | undefined) {
    onValueChange(id);
    setOpen(false);
    // The entry disappears, and would take the keyboard's focus with it.
    field.current?.focus();
  }

  // Draws the closed row and the list entries alike; the grey marks the hint in both places.
  const caption = (entry: typeof shown) => (
    <AppText
      numberOfLines={1}
      color={entry === hint ? Palette.color.COLOR_PLACEHOLDER_LIGHT_GREY : undefined}
      style={CommonStyles.defaultFlex}
    >
      {entry.name}
    </AppText>
  );

  return (
    <Labelled label={label}>
      <View style={[fieldStyles.box, isOpen ? { borderColor: themeColor } : fieldStyles.resting]}>
        <Touchable
          ref={field}
          label={`${label}: ${shown.name}`}
          aria-expanded={isOpen}
          onPress={toggle}
          style={styles.row}
        >
          {caption(shown)}
          <Icon name={isOpen ? "chevron-up" : "chevron-down"} size={18} />
        </Touchable>
        {isOpen && (
          <View role="radiogroup" aria-label={label} style={[styles.entries, fieldStyles.resting]}>
            {[hint, ...items].map((entry) => (
              <Touchable
                key={entry.categoryId ?? "hint"}
                role="radio"
                aria-checked={entry === shown}
                onPress={() => choose(entry.categoryId)}
                style={[styles.row, styles.entry]}
              >
                {caption(entry)}
                {entry === shown && <Icon name="checkmark" size={18} color={themeColor} />}
              </Touchable>
            ))}
          </View>
        )}
      </View>
    </Labelled>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    height: normalizePixel(46),
    paddingHorizontal: normalizePixel(15),
  },
  entries: { borderTopWidth: 1 },
  entry: { height: normalizePixel(40) },
});
