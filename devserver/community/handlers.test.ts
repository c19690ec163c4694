/*
 * Checks the community lookups and lists against the seeded demo data, calling the operations as
 * different demo members. The expected ids, roles and join states come from the rows and requests
 * that the seed creates, so a change there can break these tests without any handler changing.
 */
import { describe, expect, it } from "vitest";
import { DEMO } from "../members/demoMembers";
import { serverPerTest } from "../testClient";
import { COMMUNITY, communityUuid } from "./demoCommunities";

const api = serverPerTest();
const idsOf = (communities: { cmntId: number }[]) => communities.map(({ cmntId }) => cmntId);

describe("searchOtherCmnt", () => {
  it.each([
    [DEMO.amira, COMMUNITY.lakeside, "Owner", "M"],
    [DEMO.ben, COMMUNITY.lakeside, "Admin", "M"],
    [DEMO.amira, COMMUNITY.photoWalks, "NonMember", "NM"],
    [DEMO.amira, COMMUNITY.notRequested, "NonMember", "Y"],
    [DEMO.amira, COMMUNITY.pending, "NonMember", "P"],
    [DEMO.amira, COMMUNITY.rejected, "NonMember", "R"],
    [DEMO.amira, COMMUNITY.pendingForGood, "NonMember", "PX"],
    [DEMO.amira, COMMUNITY.rejectedForGood, "NonMember", "RX"],
  ])("tells %s her standing in community %i", async (email, cmntId, role, myJoinRequest) => {
    // Looks up by uuid, which communityUuid derives from the id, and checks the id that comes
    // back.
    const { searchList } = await api.callAs(email, "searchOtherCmnt", { uuid: communityUuid(cmntId) });
    expect(searchList).toMatchObject([{ cmntId, role, myJoinRequest }]);
  });

  it("nests sub-communities down to the deepest level", async () => {
    const { searchList } = await api.callAs(DEMO.ben, "searchOtherCmnt", {
      parentCmntId: COMMUNITY.lakeside,
    });
    // The first entry is the garden, not Lakeside itself: its child's breadcrumbs already have
    // three steps, and that child reports "Y" as the deepest level.
    expect(searchList[0]).toMatchObject({
      maxChildLevel: "N",
      childCmntList: [
        { maxChildLevel: "Y", breadcrumbs: ["Lakeside Neighbours", "Community Garden", "Seed Swap"] },
      ],
    });
  });

  it("shows a community under review to a super user only", async () => {
    const body = { cmntId: COMMUNITY.awaitingReview, cmntStatus: "P" };
    expect((await api.callAs(DEMO.superUser, "searchOtherCmnt", body)).searchList).toHaveLength(1);
    // The refusal carries its message in responseMsg, a list of one, in place of a searchList.
    expect((await api.callAs(DEMO.amira, "searchOtherCmnt", body)).responseMsg).toHaveLength(1);
  });
});

it("lists where a member may create, by page, mode, parent and keyword", async () => {
  const list = (body: object) =>
    api.callAs(DEMO.amira, "listPostCreationCommunity", { searchMode: "P", ...body });
  const first = await list({ startIdx: 0 });
  const last = await list({ startIdx: first.nextStartIdx });
  // The second call starts at 10 and gets 10 back: a repeated offset marks the end of the list.
  expect([first.nextStartIdx, last.nextStartIdx]).toEqual([10, 10]);
  expect(idsOf([...first.searchList, ...last.searchList])).not.toContain(COMMUNITY.notices);

  // The keyword has a leading space and capitals, and must still match. "Code and Kopi" contains
  // it too but is left out, because she hasn't joined it.
  expect(idsOf((await list({ searchKeyword: " KOPI" })).searchList)).toEqual([COMMUNITY.kopiTrail]);
  const belowGarden = { parentCmntId: COMMUNITY.garden };
  // A parent counts as part of its own branch, so the garden is listed with its sub-community.
  expect(idsOf((await list(belowGarden)).searchList)).toEqual([COMMUNITY.garden, COMMUNITY.seedSwap]);
  // Events need moderator rights. She owns the garden but merely follows the seed swap, which
  // therefore drops out.
  expect(idsOf((await list({ ...belowGarden, searchMode: "E" })).searchList)).toEqual([COMMUNITY.garden]);
});

it("suggests only what the member could join", async () => {
  const { suggestedCommunities } = await api.callAs(DEMO.amira, "listSuggestedCommunity", { top: true });
  const ids = idsOf(suggestedCommunities.flatMap(({ communities }: { communities: [] }) => communities));
  expect(ids).toContain(COMMUNITY.photoWalks);
  // One is already hers, one refuses followers and one isn't approved yet.
  for (const id of [COMMUNITY.lakeside, COMMUNITY.closed, COMMUNITY.awaitingReview])
    expect(ids).not.toContain(id);
});
