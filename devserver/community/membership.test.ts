/*
 * Checks that members cannot go beyond their role: each row names a caller, an operation and a
 * body that must be refused. Communities and memberships are compared before and after, so a
 * change made ahead of the refusal also fails the test.
 */
import { expect, it } from "vitest";
import { DEMO } from "../members/demoMembers";
import { serverPerTest } from "../testClient";
import { membershipsOf } from "./communities";
import { COMMUNITY } from "./demoCommunities";

const api = serverPerTest();
const { amira, ben, chloe } = DEMO;
const cmntId = COMMUNITY.lakeside;
const idOf = (email: string) =>
  membershipsOf(api.server.state, cmntId).find((entry) => entry.email === email)?.id;

// Bodies are functions so that idOf reads the running test's state, not the state at the time the
// table is built.
it.each<[string, string, () => Record<string, unknown>]>([
  [chloe, "assignAdminChatCmnt", () => ({ id: idOf(chloe), revoke: "false" })],
  [ben, "assignAdminChatCmnt", () => ({ id: idOf(amira), revoke: "true" })],
  [ben, "updateMemberStatus", () => ({ cmntId, id: idOf(amira), memberStatus: "X", remark: "Mutiny" })],
  [ben, "transferOwnerChatCmnt", () => ({ id: idOf(chloe) })],
  [ben, "deleteChatCommunity", () => ({ cmntId })],
  [ben, "modifyChatCommunity", () => ({ cmntId, logo: "" })],
  [amira, "modifyChatCommunity", () => ({ cmntId, cmntStatus: "R", logo: "" })],
  [amira, "unfollowCommunity", () => ({ cmntIds: [COMMUNITY.runners, COMMUNITY.zarnel] })],
  [chloe, "getCommunityJoinRequest", () => ({ cmntId: COMMUNITY.garden })],
])("refuses %s a %s beyond their rights, and changes nothing", async (email, operation, body) => {
  // Needs a deep copy: handlers change these objects in place, and a plain reference would always
  // equal itself.
  const snapshot = () => structuredClone([api.server.state.communities, api.server.state.memberships]);
  const before = snapshot();
  expect((await api.callAs(email, operation, body())).responseCode).toBe(2);
  expect(snapshot()).toEqual(before);
});
