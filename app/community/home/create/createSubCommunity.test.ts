/*
 * Exercises choosing a parent and sending a new sub-community against the app's test server. The
 * hook is rendered on its own, while createSubCommunity is called directly with a draft and a
 * parent. Results are read from three places: the alerts, the overlay's changes and the request
 * bodies the server received.
 */
import { renderHook } from "@testing-library/react";
import { beforeEach, expect, it, vi } from "vitest";
import { EMPTY_DRAFT } from "@/community/admin/communityDraft";
import { setNetwork } from "@/platform/network";
import { COMMUNITY } from "../../../../devserver/community/demoCommunities";
import { DEMO } from "../../../../devserver/members/demoMembers";
import { addPageForHooks } from "../../../../test/pageForHooks";
import { setUpApp } from "../../../../test/setUpApp";
import { overlayChanges } from "../../../../test/sheetAndAlerts";
import { createSubCommunity } from "./subCommunityDraft";
import { useParentChoice } from "./useParentChoice";

addPageForHooks();
const app = setUpApp();
beforeEach(() => app.signIn(DEMO.amira));

const parent = { cmntId: COMMUNITY.lakeside };
/**
 * The spaces around the title and a description beyond the suggested 250 characters are
 * deliberate: they would show up any trimming or cutting on the way to the server.
 */
const draft = { ...EMPTY_DRAFT, cmntTitle: " Anglers ", cmntDesc: "x".repeat(300), searchTag: "fish" };

// An empty list of candidates makes the hook store a choice without a selection, which resolves to
// the community itself with the path "".
it("skips the picker when no sub-community could be the parent", async () => {
  await app.signIn(DEMO.farid);
  const { result } = renderHook(() => useParentChoice(parent));
  await vi.waitFor(() =>
    expect(result.current).toMatchObject({ tree: { record: [] }, parent: { content: parent, path: "" } }),
  );
});

it("checks every text before it uploads the logo", async () => {
  // The empty search tag makes the draft incomplete although a logo has been cropped, so the check
  // and the upload compete for going first.
  await createSubCommunity(
    { ...draft, searchTag: "", logo: { kind: "cropped", path: "/a.jpg" } },
    parent,
    vi.fn(),
  );
  expect(app.alerts()).toMatchObject([{ message: "Please fill in all the information" }]);
  // No change of the overlay at all is the sign that no upload had begun.
  expect(overlayChanges(app.actions)).toEqual([]);
});

it("sends the texts as typed, and categories only once they have been confirmed", async () => {
  await createSubCommunity(draft, parent, vi.fn());
  // An empty array stands for categories confirmed as none, unlike the untouched value in
  // EMPTY_DRAFT. A deleted logo must end up as "", just like one that was not picked.
  await createSubCommunity({ ...draft, categories: [], logo: { kind: "deleted" } }, parent, vi.fn());
  const [first, second] = await app.server.control.requests("addChatCommunity");
  expect(first?.body).toMatchObject({
    cmntTitle: " Anglers ",
    cmntDesc: draft.cmntDesc,
    logo: "",
    chatBot: "Y",
  });
  // The key itself has to be absent; an empty list would be a different message, as the second
  // request shows.
  expect(first?.body).not.toHaveProperty("categories");
  expect(second?.body).toMatchObject({ categories: [], logo: "" });
});

it.each<[string, () => unknown]>([
  ["lost", () => app.server.control.failNextWithStatus("addChatCommunity", 500)],
  ["made offline", () => setNetwork("none")],
])("ends the overlay and claims nothing when the request is %s", async (_outcome, arrange) => {
  // Arranged after signing in, so that the failure meets the creation and not the sign-in.
  await arrange();
  await createSubCommunity(draft, parent, vi.fn());
  // The overlay goes up once and comes down again, and the empty list of alerts rules out a
  // message of success.
  expect([overlayChanges(app.actions), app.alerts()]).toEqual([[true, false], []]);
});
