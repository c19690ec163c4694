import { translate } from "@/core/i18n/translate";

const FLAG_LABELS = {
  anyoneCanPost: "Allow Follower to Post",
  postApproval: "Approval for Follower Post",
  postApprovalAdmin: "Approval for Admin Post",
  childCommunity: "Allow Sub-Community",
  allowLike: "Allow Like",
  allowComment: "Allow Comment",
  allowShare: "Allow Share",
  chatBot: "Allow ChatBot",
  showCoverImage: "Enable cover photo",
} as const;

type FlagName = keyof typeof FLAG_LABELS;
export type SwitchName = "privacy" | FlagName;

/** What a form holds. `privacy` is on for a public community. */
export type CommunitySwitches = Record<SwitchName, boolean>;

/** The same on the wire. */
export type SwitchFields = Record<FlagName, "Y" | "N"> & { privacy: "PUBLIC" | "PRIVATE" };

const FLAG_NAMES = Object.keys(FLAG_LABELS) as FlagName[];

/** In the forms' order. */
export const SWITCH_NAMES: readonly SwitchName[] = [
  "showCoverImage",
  "privacy",
  ...FLAG_NAMES.filter((name) => name !== "showCoverImage"),
];

const eachFlag = <Value>(value: (name: FlagName) => Value) =>
  Object.fromEntries(FLAG_NAMES.map((name) => [name, value(name)])) as Record<FlagName, Value>;

/** How a new community starts. */
export const ALL_SWITCHES_ON: CommunitySwitches = { privacy: true, ...eachFlag(() => true) };

/** A missing field reads as off. */
export const readSwitches = (community: Partial<SwitchFields>): CommunitySwitches => ({
  privacy: community.privacy === "PUBLIC",
  ...eachFlag((name) => community[name] === "Y"),
});

export const switchFields = (switches: CommunitySwitches): SwitchFields => ({
  privacy: switches.privacy ? "PUBLIC" : "PRIVATE",
  ...eachFlag((name) => (switches[name] ? "Y" : "N")),
});

/** Letting followers post, or not, takes the approval of their posts along. */
export const withSwitch = (
  switches: CommunitySwitches,
  name: SwitchName,
  isOn: boolean,
): CommunitySwitches => ({
  ...switches,
  [name]: isOn,
  ...(name === "anyoneCanPost" && { postApproval: isOn }),
});

export function switchLabel(name: SwitchName, switches: CommunitySwitches): string {
  if (name !== "privacy") return translate(FLAG_LABELS[name]);
  return translate(switches.privacy ? "Public community" : "Private community");
}
