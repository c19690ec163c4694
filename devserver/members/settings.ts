import { createHash } from "node:crypto";
import type { MemberCall } from "../core/area";
import { found } from "../core/Refusal";
import { now } from "../core/time";
import { themeOf } from "./themes";

declare module "../core/members" {
  interface Member {
    backup?: {
      backupFileName: string;
      backupFileSize: number;
      backupFileDate: string;
      backupUserDate: string;
    };
  }
}

export function getSetting({ state, member }: MemberCall) {
  const { themeId, cmntId, onboardingStatus } = themeOf(state, member);
  return {
    theme: state.themes,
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
  const changed = { ...member, name: body.text("firstName", member.name) };
  // An empty name is meant: it deletes the picture.
  if ("avatar" in body.raw) changed.avatar = body.text("avatar", "");
  if (body.has("themeId")) {
    const theme = state.themes.find(({ themeId }) => themeId === body.number("themeId"));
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
  return { ...Object.assign(member, changed).backup };
}
