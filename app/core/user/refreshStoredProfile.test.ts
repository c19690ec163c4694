import { act, cleanup, renderHook } from "@testing-library/react";
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { AppSession } from "@/core/AppSession";
import { saveDisplayName } from "@/landing/prompts/api";
import { NavigationService } from "@/navigation/NavigationService";
import type { RouteParams } from "@/navigation/routeParams";
import { useEditProfile } from "@/profile/edit/useEditProfile";
import { saveProfileAvatar } from "@/profile/overview/api";
import { screenCommands } from "@/webapps/commands/screens";
import { findMember } from "../../../devserver/core/members";
import { DEMO } from "../../../devserver/members/demoMembers";
import { THEME } from "../../../devserver/members/themes";
import { addPageForHooks } from "../../../test/pageForHooks";
import { setUpApp } from "../../../test/setUpApp";
import { openProfileEditor } from "./openProfileEditor";

addPageForHooks();
const app = setUpApp();
beforeEach(() => app.signIn(DEMO.amira));
afterEach(cleanup);

const navigate = vi.spyOn(NavigationService, "navigate").mockImplementation(() => {});
beforeEach(() => void navigate.mockClear());

async function saveInEditor() {
  const [, params] = (navigate.mock.lastCall ?? []) as [string?, RouteParams["EditProfile"]?];
  if (!params) return;
  const { result } = renderHook(useEditProfile, { initialProps: params });
  act(() => result.current.change({ personalisedMsg: "New" }));
  await result.current.save();
}

const openFromPage = screenCommands.bare?.OPEN_ZARNEL_EDIT_PROFILE_PAGE;

it.each<[string, () => unknown, object]>([
  ["a picture", () => saveProfileAvatar({ kind: "deleted" }), { avatar: "" }],
  ["a name", () => saveDisplayName("Amira R"), { name: "Amira R" }],
  ["the editor", () => openProfileEditor(() => {}).then(saveInEditor), { personalisedMsg: "New" }],
  [
    "the editor of a hosted page",
    async () => {
      await openFromPage?.({ host: {} } as Parameters<typeof openFromPage>[0]);
      await saveInEditor();
    },
    { personalisedMsg: "New" },
  ],
])(
  "saves with %s nothing from before another phone's changes, nor without knowing them",
  async (_, save, own) => {
    const member = findMember(app.server.state, DEMO.amira);
    const changed = { name: "Mira", genderId: 2, mobileNumber: "81200000", avatar: "new.jpg" };
    Object.assign(member ?? {}, changed);
    await app.server.control.failNext("getUserProfile", "Not now.");
    await save();
    expect(app.alerts()).toMatchObject([{ message: "Not now." }]);
    expect(member).toMatchObject(changed);

    await save();
    expect(member).toMatchObject({ ...changed, ...own });
  },
);

it("takes on the theme that the member has chosen on another phone", async () => {
  const member = findMember(app.server.state, DEMO.amira);
  Object.assign(member ?? {}, { themeId: THEME.runners });
  await openProfileEditor(() => {});
  const { themeColor, userInfo } = AppSession.getInstance();
  expect(themeColor).toBe(userInfo?.myTheme?.color1);
});
