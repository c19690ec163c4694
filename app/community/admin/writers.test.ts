/*
 * Runs the functions and hooks that write a community against the development server and checks
 * the bodies that reach it. The helpers at the top build the drafts, open the two hooks with a
 * record and collect what was `written`. The first tests compare the fields, their order and the
 * behaviour after failed uploads across the writers. The later ones look at the info editor and
 * the settings: what a reload keeps, what a failed load prevents and what leaving asks.
 */
import { act, renderHook } from "@testing-library/react";
import { beforeEach, describe, expect, it, vi } from "vitest";
import { AppSession } from "@/core/AppSession";
import type { PictureChoice } from "@/core/media/choosePicture";
import { shownToast } from "@/core/toast";
import { WebServiceURL } from "@/core/WebServiceURL";
import { checkedRequest } from "@/core/webService/checkedRequest";
import { NavigationService } from "@/navigation/NavigationService";
import { files } from "@/platform/files";
import { getCommunity } from "../../../devserver/community/communities";
import { COMMUNITY } from "../../../devserver/community/demoCommunities";
import { DEMO } from "../../../devserver/members/demoMembers";
import { addPageForHooks } from "../../../test/pageForHooks";
import { setUpApp } from "../../../test/setUpApp";
import { overlayChanges, pressInAlert } from "../../../test/sheetAndAlerts";
import { type CommunityDraft, EMPTY_DRAFT } from "./communityDraft";
import { ALL_SWITCHES_ON } from "./communitySwitches";
import { saveCover } from "./cover/saveCover";
import { draftOf, sendVerdict, submitForm } from "./form/submitForm";
import { useInfoEditor } from "./info/useInfoEditor";
import type { CommunityFormRecord } from "./openCommunityForm";
import { useCommunitySettings } from "./settings/useCommunitySettings";

vi.mock("@/components/dialogs/ReasonDialog", () => ({}));

addPageForHooks();
const app = setUpApp();
const session = AppSession.getInstance();
const goBack = vi.spyOn(NavigationService, "goBack");
/**
 * The keys that a request carries besides its own payload, learnt anew before each test.
 */
let envelope: Set<string>;
const path = files.temporaryPath("logo.jpg");

beforeEach(async () => {
  await app.signIn(DEMO.amira);
  // The uploads read the file at this path, so it has to exist before a test starts.
  await files.writeBase64(path, "R0lGODlhAQABAAAAACw=");
  goBack.mockClear();
  // Sent with an empty payload, so the body in the journal holds nothing but the envelope. A field
  // of a community that also appeared there would be dropped from the comparisons.
  await checkedRequest(WebServiceURL.LIST_COMMUNITY_CATEGORY, {});
  envelope = new Set(Object.keys(app.server.journal.requests[0]?.body ?? {}));
});

const cmntId = COMMUNITY.garden;
const ids = { cmntId, parentCmntId: COMMUNITY.lakeside };
const texts = { cmntTitle: " Beds ", cmntDesc: "Dig\nhere", searchTag: "soil" };
/**
 * Uses the form's names `title` and `desc`. It leaves out most switches on purpose, so the tests
 * show how a missing one is written.
 */
const record: CommunityFormRecord = {
  ...ids,
  title: texts.cmntTitle,
  desc: texts.cmntDesc,
  searchTag: "soil",
  logo: "old.jpg",
  privacy: "PRIVATE",
  allowLike: "Y",
  categories: [{ categoryId: 3 }],
};
// biome-ignore format: a table reads better in rows
const flags = (value: string) => ({
  anyoneCanPost: value, postApproval: value, postApprovalAdmin: value, childCommunity: value, allowLike: value,
  allowComment: value, allowShare: value, chatBot: value, showCoverImage: value,
});
/**
 * An untouched draft has all switches on, which are written as "Y" and, for the privacy, "PUBLIC".
 */
const created = { ...texts, ...flags("Y"), privacy: "PUBLIC" };
/**
 * What becomes of `record`: only `allowLike` is "Y" there, so the switches it lacks are written as
 * "N".
 */
const switches = { ...flags("N"), privacy: "PRIVATE", allowLike: "Y" };
/**
 * Categories come in as objects and go out as bare ids: `[{ categoryId: 3 }]` becomes `[3]`.
 */
const edited = { ...ids, ...texts, ...switches, categories: [3] };
const info = { cmntId, ...texts, categories: [3] };
/**
 * A verdict, unlike an edit, sends only the switches that the record has, so the missing ones are
 * not written as "N".
 */
const reviewed = { ...ids, ...info, logo: "old.jpg", privacy: "PRIVATE", allowLike: "Y" };
/**
 * The name of a stored picture differs on each upload, so only its shape is compared: 36
 * characters and a JPEG extension.
 */
const uploaded = expect.stringMatching(/^[\w-]{36}\.jpe?g$/);
const cropped: PictureChoice = { kind: "cropped", path };
const deleted: PictureChoice = { kind: "deleted" };

const close = vi.fn();
const create = (change: Partial<CommunityDraft>) =>
  submitForm({ ...EMPTY_DRAFT, ...texts, ...change }, close);
const edit = (logo?: PictureChoice) => submitForm({ ...draftOf(record), logo }, close, record);
const cover = () => saveCover(ids, { photo: path, strip: path });

async function openEditor() {
  // The answer is set before the hook renders, since rendering starts the load. `texts` adds
  // `cmntTitle` and `cmntDesc`, the names that the hook reads.
  await app.server.control.answerNext("searchOtherCmnt", {
    responseCode: 1,
    searchList: [{ ...record, ...texts }],
  });
  const editor = renderHook(useInfoEditor, { initialProps: cmntId as number });
  // The title is empty until the record has filled the draft, so a title means the load is done.
  await vi.waitUntil(() => editor.result.current.draft.cmntTitle);
  return editor;
}

async function editInfo(logo?: PictureChoice) {
  const { result } = await openEditor();
  act(() => result.current.change({ logo }));
  // `save` is read from `result.current` after the change, because each render's `save` closes
  // over the draft of that render; an earlier one would send the old logo.
  await result.current.save();
}

async function openSettings() {
  await app.server.control.answerNext("searchOtherCmnt", { responseCode: 1, searchList: [record] });
  const { result } = renderHook(() => useCommunitySettings({ cmntId }));
  // The switches start all on and the record is private, so `privacy` turning false shows that the
  // load has arrived.
  await vi.waitUntil(() => !result.current.switches.privacy);
  return result;
}

/** The bodies that wrote a community, without their envelope. */
function written() {
  const { requests } = app.server.journal;
  return requests
    .filter(({ name }) => name.endsWith("ChatCommunity"))
    .map(({ body }) => Object.fromEntries(Object.entries(body).filter(([key]) => !envelope.has(key))));
}

// Each row gives the name of a writer, the call that runs it and the one body it should send.
it.each<[string, () => Promise<unknown>, object]>([
  ["a create", () => create({}), created],
  [
    "a create with a logo and no category",
    () => create({ logo: cropped, categories: [] }),
    { ...created, logo: uploaded, categories: [] },
  ],
  ["a create whose logo was removed", () => create({ logo: deleted }), created],
  ["an edit", () => edit(), { ...edited, logo: "old.jpg" }],
  ["an edit that replaces the logo", () => edit(cropped), { ...edited, logo: uploaded }],
  ["an edit that removes the logo", () => edit(deleted), { ...edited, logo: "" }],
  [
    "an approval",
    () => sendVerdict(draftOf(record), close, record, { status: "A" }),
    { ...reviewed, cmntStatus: "A", remark: "" },
  ],
  [
    "a rejection",
    () => sendVerdict(draftOf(record), close, record, { status: "R", remark: "No" }),
    { ...reviewed, cmntStatus: "R", remark: "No" },
  ],
  ["the info editor", () => editInfo(), { ...info, logo: "old.jpg" }],
  ["the info editor with a new logo", () => editInfo(cropped), { ...info, logo: uploaded }],
  ["the info editor without the logo", () => editInfo(deleted), { ...info, logo: "" }],
  [
    "the settings",
    async () => (await openSettings()).current.saveCommunitySettings(),
    { ...ids, ...switches },
  ],
  [
    "the cover editor",
    cover,
    {
      ...ids,
      fullCoverImage: uploaded,
      coverImage: uploaded,
    },
  ],
])("%s sends exactly its fields", async (_writer, write, body) => {
  await write();
  // Comparing with a list of one also catches a writer that sends twice.
  expect(written()).toEqual([body]);
});

it("the settings and the info editor send their fields in a fixed order", async () => {
  await (await openSettings()).current.saveCommunitySettings();
  await editInfo();
  // `toEqual` ignores the order of keys, so they are joined into strings to make the order count.
  // The settings were saved first and therefore come first.
  expect(written().map((body) => Object.keys(body).join(" "))).toEqual([
    "privacy postApproval allowComment childCommunity allowLike chatBot postApprovalAdmin anyoneCanPost " +
      "allowShare cmntId parentCmntId showCoverImage",
    "logo searchTag cmntDesc cmntTitle cmntId categories",
  ]);
});

// Every writer runs three times: the upload is refused with a message, then fails with status 500,
// and then goes through.
it.each<[string, () => Promise<unknown>]>([
  ["form", () => edit(cropped)],
  ["info editor", () => editInfo(cropped)],
  ["cover editor", cover],
])("the %s saves nothing after a refused or failed upload, and can save again", async (_writer, write) => {
  await app.server.control.failNext("upload", "Too large");
  await write();
  expect(shownToast.get()?.message).toBe("Too large");
  await app.server.control.failNextWithStatus("upload", 500);
  await write();
  // Nothing was written and no alert opened. The overlay came and went once for each attempt, so a
  // failure does not leave it covering the screen.
  expect([written(), overlayChanges(app.actions), app.alerts()]).toEqual([
    [],
    [true, false, true, false],
    [],
  ]);
  // No failure is set up for this third run, and the one body found afterwards is its own.
  await write();
  expect(written()).toHaveLength(1);
});

describe("the info editor", () => {
  it("cannot erase the logo after a failed load", async () => {
    await app.server.control.failNext("searchOtherCmnt", "Not today.");
    const { result } = renderHook(() => useInfoEditor(cmntId));
    // The alert tells that the load has failed; saving earlier would only test a load still on its
    // way.
    await vi.waitUntil(() => app.alerts().length);
    // The texts are typed in so that an empty form is not what holds the save back.
    act(() => result.current.change(texts));
    await result.current.save();
    expect(written()).toEqual([]);
  });

  it("keeps a changed logo through a reload, and has the feed reload once it is saved", async () => {
    const { result, rerender } = await openEditor();
    act(() => result.current.change({ logo: cropped }));
    // Another id makes the hook load again, which stands for a reload that brings different
    // values. The title follows the new record because nobody had changed it, while the chosen
    // logo stays.
    rerender(COMMUNITY.lakeside);
    await vi.waitUntil(() => result.current.draft.cmntTitle === "Lakeside Neighbours");
    expect(result.current.draft.logo).toBe(cropped);
    // Lowered first, so that finding it true afterwards can only come from the save.
    session.setRefreshLandingInfo(false);
    await result.current.save();
    expect(session.shouldRefreshLandingInfo).toBe(true);
  });
});

it("a form keeps what was changed through every load, until it is pulled to refresh", async () => {
  const editor = renderHook(useInfoEditor, { initialProps: cmntId as number });
  const settings = renderHook(() => useCommunitySettings({ cmntId }));
  // Both changes are made before the first load has arrived, when the drafts still hold their
  // starting values.
  act(() => editor.result.current.change({ cmntTitle: "Typed" }));
  act(() => settings.result.current.changeSwitches({ ...ALL_SWITCHES_ON, allowLike: false }));
  // Nothing has come yet, so this load is still the first.
  act(() => void settings.result.current.refreshing.refresh());
  // Waits on fields that were not changed, as only those show that the loads have come in.
  await vi.waitUntil(() => editor.result.current.draft.cmntDesc && !settings.result.current.switches.privacy);
  expect(editor.result.current.draft.cmntTitle).toBe("Typed");
  expect(settings.result.current.switches.allowLike).toBe(false);

  // The second load compares the draft with what the first one brought, not with the empty start.
  // "Typed" still differs from that title, so it stays, while the untouched description changes to
  // the new one.
  editor.rerender(COMMUNITY.lakeside);
  await vi.waitUntil(() => editor.result.current.draft.cmntDesc.includes("lake"));
  expect(editor.result.current.draft.cmntTitle).toBe("Typed");
  // Now that a load has filled the draft, a refresh takes the current values as the base.
  // `allowLike: false` no longer counts as a change, and the loaded value puts it back to true.
  act(() => void settings.result.current.refreshing.refresh());
  await vi.waitUntil(() => settings.result.current.switches.allowLike);
});

describe("the settings", () => {
  it("send nothing until the community has loaded, from the prompt either", async () => {
    await app.server.control.failNextWithStatus("searchOtherCmnt", 500);
    const { result } = renderHook(() => useCommunitySettings({ cmntId }));
    // Marks the settings as changed, without which `leave` would close at once and there would be
    // no prompt to answer.
    act(() => result.current.changeSwitches({ ...result.current.switches, chatBot: false }));
    await result.current.saveCommunitySettings();
    result.current.leave();
    await pressInAlert(app.alerts(), "Save");
    // An empty overlay list shows that the save stopped before it began, not that a request was
    // refused.
    expect([written(), overlayChanges(app.actions)]).toEqual([[], []]);
  });

  it("ask before changes are lost, and stay open when the save is refused", async () => {
    const settings = await openSettings();
    act(() => settings.current.changeSwitches({ ...settings.current.switches, privacy: true }));
    // Leaves anew for each answer, since every press closes the prompt. `goBack` is only counted
    // here, and the hook stays rendered after it, so the test can go on.
    const answer = (button: string) => {
      settings.current.leave();
      return pressInAlert(app.alerts(), button);
    };
    await answer("Cancel");
    await app.server.control.failNext("modifyChatCommunity", "Not today.");
    await answer("Save");
    expect(goBack).not.toHaveBeenCalled();
    await answer("Leave");
    // The single `goBack` comes from "Leave". The single body is the refused save, as the journal
    // records a request whatever its answer.
    expect([goBack.mock.calls.length, written().length]).toEqual([1, 1]);
    await answer("Save");
    // With no failure set up, this save succeeds: it goes back a second time, and `privacy: true`
    // has reached the server as "PUBLIC".
    expect([goBack.mock.calls.length, getCommunity(app.server.state, cmntId).privacy]).toEqual([2, "PUBLIC"]);
  });

  it.each([
    ["1", true],
    [1, false],
  ])("offer deletion to the super user %j: %j", async (superUser, mayDelete) => {
    // Set before the hook renders, because `mayDelete` takes its starting value then. The loaded
    // record names no role, so the result rests on the super user flag, where the string "1"
    // counts and the number 1 does not.
    session.setPersonalisedCommunityInfo({ superUser });
    expect((await openSettings()).current.mayDelete).toBe(mayDelete);
  });
});
