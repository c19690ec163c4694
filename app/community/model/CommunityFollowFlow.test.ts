/*
 * Follows a community through the follow button, from the tap to the alerts, the request and the
 * change noted for other lists. Communities are looked up on the demo server, one for each join
 * state, so the branch taken depends on the record that came back. `onChanged` is shared by the
 * tests and cleared before each. The closing table checks the button's label alone, without a
 * server.
 */
import { beforeEach, describe, expect, it, vi } from "vitest";
import { NavigationService } from "@/navigation/NavigationService";
import { ActionTypes } from "@/store/actions/ActionTypes";
import { COMMUNITY } from "../../../devserver/community/demoCommunities";
import { DEMO } from "../../../devserver/members/demoMembers";
import { setUpApp } from "../../../test/setUpApp";
import { isNotPublic, pressFollow } from "./CommunityFollowFlow";
import type { CommunityItem } from "./CommunityInfoBean";
import { communityChanges } from "./communityChanges";
import { lookUpCommunity } from "./searchCommunities";
import { followLabel, offersFollow } from "./standing";

const app = setUpApp();
beforeEach(() => app.signIn(DEMO.amira));

const load = async (cmntId: number) => (await lookUpCommunity(cmntId)) ?? {};
/**
 * Reads the first alert only, the question. The confirmation that follows a sent request is the
 * second.
 */
const buttons = () => app.alerts()[0]?.buttonList ?? [];
const onChanged = vi.fn();
// `mockClear` returns the mock, which is itself a function, and Vitest would call a function
// returned from `beforeEach` as a cleanup. `void` prevents that.
beforeEach(() => void onChanged.mockClear());

describe("the follow button", () => {
  it("follows an open community at once", async () => {
    pressFollow(await load(COMMUNITY.photoWalks), { onChanged });
    await vi.waitFor(() => expect(onChanged).toHaveBeenCalledWith("followed"));
    expect(await load(COMMUNITY.photoWalks)).toMatchObject({ role: "Follower" });
    expect(app.alerts()).toEqual([]);
  });

  it.each([
    [COMMUNITY.notRequested, /requires approval to follow/, ["Request to Follow", "Cancel"]],
    [COMMUNITY.pending, /pending approval/, ["Cancel", "Resend Follow Request"]],
    [COMMUNITY.rejected, /has been rejected/, ["Cancel", "Resend Follow Request"]],
  ])("asks before it sends a request to private community %i", async (cmntId, question, labels) => {
    const listed = await load(cmntId);
    pressFollow(listed, { onChanged });
    // No wait is needed: the private path raises its question synchronously, before its first
    // await is over.
    expect(app.alerts()[0]?.message).toMatch(question);
    expect(buttons().map(({ text }) => text)).toEqual(labels);
    // Showing the question must not send anything; the request belongs to the button.
    expect(await app.server.control.requests("followOtherpplCommunity")).toEqual([]);

    // Presses both buttons, whatever their order. Cancel has no `onPress`, so just the other one
    // lets the request go.
    for (const button of buttons()) button.onPress?.();
    await vi.waitFor(() => expect(onChanged).toHaveBeenCalledWith("requested"));
    expect(app.alerts()[1]?.message).toMatch(/Follow request has been sent/);
    // Also where the list isn't asked for again.
    for (const community of [communityChanges.shown(listed), await load(cmntId)])
      expect(community).toMatchObject({ role: "NonMember", myJoinRequest: "P" });
  });

  it.each([COMMUNITY.pendingForGood, COMMUNITY.rejectedForGood])(
    "only explains when community %i takes no new request",
    async (cmntId) => {
      const community = await load(cmntId);
      pressFollow(community, { onChanged });
      // The exact match also proves that there is no resend button: the server's own explanation
      // comes with a plain OK.
      expect(app.alerts()).toEqual([
        { message: community.reinitiateJoinErrorMsg, buttonList: [{ text: "OK" }] },
      ]);
    },
  );

  it("shows a refusal, changes nothing and lowers the overlay", async () => {
    // `isPrivate` is forced to false so that the follow goes out without a question and the
    // refusal comes from the server.
    pressFollow(await load(COMMUNITY.closed), { onChanged, isPrivate: () => false });
    await vi.waitFor(() =>
      expect(app.alerts()).toMatchObject([{ message: "This community cannot be followed." }]),
    );
    // Checked after the refusal has been alerted; earlier, it would pass merely because the answer
    // was still on its way.
    expect(onChanged).not.toHaveBeenCalled();
    expect(app.actions.findLast(({ type }) => type === ActionTypes.PROGRESS_LOADING)).toMatchObject({
      isLoading: false,
    });
  });

  it("opens a private community that the user is in, under the discovery lists' test", async () => {
    const navigate = vi.spyOn(NavigationService, "navigate");
    const community = await load(COMMUNITY.bookClub);
    // `isNotPublic` looks at privacy alone, so a community already joined takes the private path
    // too. There its join state opens the home screen, and the promise stays unresolved, so no
    // request follows.
    pressFollow(community, { onChanged, isPrivate: isNotPublic });
    expect(navigate).toHaveBeenCalledWith("CommunityHome", { cmntInfo: community, logo: community.logo });
  });

  // False means that no button is offered at all. A role other than "NonMember" does not by itself
  // hide it: "owner" in lower case still reads "Follow".
  it.each<[CommunityItem, string | false]>([
    [{ role: "Follower", myJoinRequest: "P" }, false],
    [{ role: "Admin" }, false],
    [{ role: "NonMember", allowFollow: "N" }, false],
    [{ role: "NonMember", myJoinRequest: "M" }, false],
    [{ role: "NonMember", myJoinRequest: "NM" }, "Follow"],
    [{ role: "NonMember", myJoinRequest: "PX" }, "Pending"],
    [{ role: "NonMember", myJoinRequest: "RX" }, "Rejected"],
    [{ role: "owner" }, "Follow"],
  ])("of %j reads %s", (community, label) => {
    expect(offersFollow(community) && followLabel(community)).toBe(label);
  });
});
