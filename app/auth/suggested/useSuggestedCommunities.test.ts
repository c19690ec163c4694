import { act, renderHook } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { communityChanges, noteFollowing } from "@/community/model/communityChanges";
import { NavigationService } from "@/navigation/NavigationService";
import { COMMUNITY } from "../../../devserver/community/demoCommunities";
import { DEMO } from "../../../devserver/members/demoMembers";
import { addPageForHooks } from "../../../test/pageForHooks";
import { setUpApp } from "../../../test/setUpApp";
import { useSuggestedCommunities } from "./useSuggestedCommunities";

vi.mock("@/components/hooks/useOnFocus", () => ({ useOnFocus() {} }));
addPageForHooks();
const app = setUpApp();

test("follows a private community that needs no request, in place of opening its home", async () => {
  await app.signIn(DEMO.amira);
  const navigate = vi.spyOn(NavigationService, "navigate");
  const { result } = renderHook(useSuggestedCommunities);
  const cmntId = COMMUNITY.photoWalks;

  result.current.follow({ cmntId, privacy: "PRIVATE", myJoinRequest: "NM" });
  await vi.waitFor(() => expect(result.current.state.record).toBeDefined());
  expect(app.server.state.memberships).toContainEqual(expect.objectContaining({ cmntId, email: DEMO.amira }));
  expect([navigate.mock.calls, app.alerts()]).toEqual([[], []]);
});

test("shows what the server says of a community since the member followed it", async () => {
  await app.signIn(DEMO.amira);
  const { result } = renderHook(useSuggestedCommunities);
  noteFollowing({ cmntId: COMMUNITY.photoWalks }, true);
  await act(result.current.state.reload);
  const suggested = result.current.state.record?.flatMap(({ communities }) => communities) ?? [];
  const photoWalks = suggested.find(({ cmntId }) => cmntId === COMMUNITY.photoWalks);
  expect(photoWalks && communityChanges.shown(photoWalks).role).toBe("NonMember");
});
