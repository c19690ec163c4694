import { SwitchRow } from "@/components/SwitchRow";
import { type CommunitySwitches, SWITCH_NAMES, switchLabel, withSwitch } from "./communitySwitches";

interface CommunitySwitchRowsProps {
  switches: CommunitySwitches;
  onChange(switches: CommunitySwitches): void;
}

/** The settings of a community form, one row each. */
export function CommunitySwitchRows({ switches, onChange }: CommunitySwitchRowsProps) {
  return SWITCH_NAMES.map((name) => (
    <SwitchRow
      key={name}
      title={switchLabel(name, switches)}
      value={switches[name]}
      onChange={(isOn) => onChange(withSwitch(switches, name, isOn))}
    />
  ));
}
