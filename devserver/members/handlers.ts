/*
 * Gathers the members' calls into one area, split by whether they need a session, and seeds their
 * state. Most handlers come from the neighbouring modules; the short ones are written here.
 */
import type { Area } from "../core/area";
import { closeSessions, registerPushToken } from "../core/sessions";
import { changePassword } from "./changePassword";
import { editUserProfile } from "./editUserProfile";
import { profileToWire } from "./profile";
import { seedMembers } from "./seed";
import { getSetting, saveSetting } from "./settings";
import { login, PUSH_SYSTEMS, thirdPartySignIn } from "./signIn";

declare module "../core/state" {
  interface State {
    /** The version check's verdict: no update, an optional one or a forced one. */
    upgradeOption: "N" | "O" | "Y";
  }
}

export const area: Area = {
  seed: seedMembers,

  preLogin: {
    login,
    thirdPartySignIn,

    getValidateVersionNumber({ server, state, body }) {
      // Called only to refuse other values. The spelling "iOS" differs from the "Ios" in
      // `PUSH_SYSTEMS`, so the two lists cannot be swapped.
      body.oneOf("deviceType", ["Android", "iOS"]);
      return {
        upgradeOption: state.upgradeOption,
        prompting: state.upgradeOption === "N" ? "" : "Prompt",
        remarks: "A new version is here, with faster chats and a fresh look for events.",
        appstoreUrl: `${server.origin}/`,
        testingValue2: "development",
      };
    },
  },

  postLogin: {
    getUserProfile: profileToWire,
    getSetting,
    saveSetting,
    changePassword,
    editUserProfile,

    updateDeviceToken({ state, session, body }) {
      body.oneOf("os", PUSH_SYSTEMS);
      registerPushToken(state, session, body.text("token"));
      return {};
    },

    logout({ state, session }) {
      // Matches by session id, not by member, so the member's sessions on other devices stay open.
      closeSessions(state, ({ id }) => id === session.id);
      return {};
    },
  },
};
