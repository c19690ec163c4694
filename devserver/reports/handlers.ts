/*
 * Records the reports that members submit after login: `seed` gives the state an empty list, and
 * `submitReport` appends to it, taking the reporter's address from the signed-in member and not
 * from the body.
 */
import type { Area } from "../core/area";

const REPORT_TYPES = ["POST_REPORT", "POST_COMMENT_REPORT", "MKTPLC_ITEM_REPORT"] as const;

declare module "../core/state" {
  interface State {
    reports: { id: number; type: (typeof REPORT_TYPES)[number]; desc: string; email: string }[];
  }
}

export const area: Area = {
  seed(state) {
    state.reports = [];
  },
  postLogin: {
    submitReport({ state, member, body }) {
      state.reports.push({
        id: body.number("id"),
        type: body.oneOf("type", REPORT_TYPES),
        desc: body.text("desc"),
        email: member.email,
      });
      return {};
    },
  },
};
