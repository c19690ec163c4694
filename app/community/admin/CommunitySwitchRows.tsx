/*
 * Draws one row for each community switch, in the order of SWITCH_NAMES. Nothing is kept here: the
 * parent holds the set.
 */
import { SwitchRow } from "@/components/form/SwitchRow";
import { type CommunitySwitches, SWITCH_NAMES, switchLabel, withSwitch } from "./communitySwitches";

interface CommunitySwitchRowsProps {
  switches: CommunitySwitches;
  disabled?: boolean;
  /**
   * Gets the whole new set, because flipping one switch can change another with it.
   */
  onChange(switches: CommunitySwitches): void;
}

/** The settings of a community form, one row each. */
export function CommunitySwitchRows({ switches, disabled, onChange }: CommunitySwitchRowsProps) {
  return SWITCH_NAMES.map((name) => (
    <SwitchRow
      key={name}
      title={switchLabel(name, switches)}
      disabled={disabled}
      value={switches[name]}
      onChange={(isOn) => onChange(withSwitch(switches, name, isOn))}
    />
  ));
}
