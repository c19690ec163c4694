/*
 * Checks two pure functions behind the tree with hand-made records and no app or server: the
 * choice of a row's action sheet, and the flattening of nested communities into the rows in view.
 */
import { expect, it } from "vitest";
import type { CommunityInfoBean } from "@/community/model/CommunityInfoBean";
import { CmntRoleType, rowSheetOf } from "./rowSheet";
import { visibleNodes } from "./treeNodes";

// The sheet follows role, privacy and join request together. "Admin" shares the owner's type but
// gets no entries here, and roles match by exact case, so "owner" finds no sheet.
it.each<[CommunityInfoBean, CmntRoleType | undefined, string[]]>([
  [{ role: "NonMember" }, CmntRoleType.NON_MEMBER, ["Follow"]],
  [
    { role: "NonMember", privacy: "PRIVATE", myJoinRequest: "Y" },
    CmntRoleType.NON_MEMBER_PRIVATE,
    ["Request to Follow"],
  ],
  [
    { role: "NonMember", privacy: "PRIVATE", myJoinRequest: "PX" },
    CmntRoleType.NON_MEMBER_PRIVATE_PENDING,
    ["Pending"],
  ],
  [
    { role: "NonMember", privacy: "PRIVATE", myJoinRequest: "R" },
    CmntRoleType.NON_MEMBER_PRIVATE_REJECT,
    ["Rejected"],
  ],
  [{ role: "NonMember", privacy: "PRIVATE", myJoinRequest: "NM" }, undefined, []],
  [{ role: "Owner" }, CmntRoleType.OWNER, ["Edit Community", "Delete Community"]],
  [{ role: "Admin" }, CmntRoleType.OWNER, []],
  [{ role: "owner" }, undefined, []],
])("chooses the sheet of %j", (community, type, entries) => {
  const sheet = rowSheetOf(community);
  expect([sheet.type, sheet.entries]).toEqual([type, entries]);
});

it("lists only the rows below open parents, each with its path", () => {
  const tree = [
    { cmntTitle: "A", childCmntList: [{ cmntTitle: "B", childCmntList: [{ cmntTitle: "C" }] }] },
    { cmntTitle: "D", childCmntList: [] },
  ];
  // Positions are index paths: "0" is A, "0.0" is B below it, "1" is D.
  const paths = (...open: string[]) =>
    visibleNodes(tree, (position) => open.includes(position)).map(({ path }) => path);
  // B is marked open but its parent A is closed, so the walk never reaches B. In the next case D
  // is open without children and adds no row.
  expect(paths("0.0")).toEqual(["A", "D"]);
  expect(paths("0", "1")).toEqual(["A", "A/B", "D"]);
  expect(paths("0", "0.0")).toEqual(["A", "A/B", "A/B/C", "D"]);
});
