/*
 * Reads and saves a member's settings, together with the themes on offer and the details of the
 * last backup. Both directions ask `isOnboardingDue`: reading adds the onboarding texts to a
 * theme, saving refuses the theme until that is done.
 */
import { createHash } from "node:crypto";
import { isOnboardingDue } from "../community/communities";
import type { MemberCall } from "../core/area";
import { found, Refusal } from "../core/Refusal";
import { now } from "../core/time";
import { type Theme, themeOf } from "./themes";

declare module "../core/members" {
  interface Member {
    /**
     * `backupFileDate` is set by the server when the details arrive, while `backupUserDate` is
     * stored as sent.
     */
    backup?: {
      backupFileName: string;
      backupFileSize: number;
      backupFileDate: string;
      backupUserDate: string;
    };
  }
}

/** A theme with its community's onboarding, for as long as the member has that to do. */
function themeOnOffer({ state, member }: MemberCall, theme: Theme) {
  if (!isOnboardingDue(theme, member)) return { ...theme, onboardingStatus: undefined };
  const community = state.communities.find(({ cmntId }) => cmntId === theme.cmntId);
  return {
    ...theme,
    onboardingTitle: community?.onboardingTitle,
    onboardingField1Label: community?.onboardingField1Label,
  };
}

/**
 * `userKey` is derived from the member's id alone, so it is the same at each call. The backup
 * fields are absent until a backup has been reported.
 */
export function getSetting(call: MemberCall) {
  const { state, member } = call;
  const { themeId, cmntId, onboardingStatus } = themeOnOffer(call, themeOf(state, member));
  return {
    theme: state.themes.map((theme) => themeOnOffer(call, theme)),
    mySetting: {
      themeId,
      cmntId,
      onboardingStatus,
      notificationFlag: member.notificationFlag ?? "Y",
      userKey: createHash("md5").update(`user key ${member.id}`).digest("hex"),
      ...member.backup,
    },
  };
}

/** Changes only the fields that were sent, and none if one of them is refused. */
export function saveSetting({ state, member, body }: MemberCall) {
  // Changes gather in a copy that reaches the member only in the last line, so a refusal halfway
  // leaves no trace.
  const changed = { ...member, name: body.text("firstName", member.name) };
  // An empty name is meant: it deletes the picture.
  if ("avatar" in body.raw) changed.avatar = body.text("avatar", "");
  // Looks for the key itself, so that an empty text counts as sent and clears the message.
  if ("personalisedMsg" in body.raw) changed.personalisedMsg = body.text("personalisedMsg", "");
  if (body.has("themeId")) {
    const theme = state.themes.find(({ themeId }) => themeId === body.number("themeId"));
    // An unknown theme passes this test and is refused by `found` below.
    if (theme && isOnboardingDue(theme, member))
      throw new Refusal("This theme needs an e-mail address of its institution.");
    changed.themeId = found(theme, "theme").themeId;
  }
  if (body.has("notificationFlag")) changed.notificationFlag = body.oneOf("notificationFlag", ["Y", "N"]);
  if (body.has("isCustomizedLandingPost"))
    changed.isCustomizedLandingPost = body.flag("isCustomizedLandingPost");
  if ("backupFileName" in body.raw) {
    changed.backup = {
      backupFileName: body.text("backupFileName"),
      backupFileSize: body.number("backupFileSize"),
      backupUserDate: body.text("backupUserDate"),
      backupFileDate: now(),
    };
  }
  // Gives back the stored backup details, or an empty object if there are none, since spreading
  // undefined adds nothing.
  return { ...Object.assign(member, changed).backup };
}
