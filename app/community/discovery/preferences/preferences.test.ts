/*
 * Tests the two preference hooks, and through them the shared save and leave logic, with requests
 * held back until a test answers them. That lets a test act between a request and its answer,
 * where the order of events matters. The cases check that changes outlive reloads and failed
 * saves, and that the screen closes exactly once.
 */
import { act, renderHook } from "@testing-library/react";
import { beforeEach, expect, it, vi } from "vitest";
import { apiClient } from "@/core/webService/apiClient";
import { NavigationService } from "@/navigation/NavigationService";
import { setNetwork } from "@/platform/network";
import { holdRequests, settled } from "../../../../test/heldRequests";
import { addPageForHooks } from "../../../../test/pageForHooks";
import { setUpApp } from "../../../../test/setUpApp";
import { pressInAlert } from "../../../../test/sheetAndAlerts";
import { useNotificationSettings } from "./useNotificationSettings";
import { usePins } from "./usePins";

// `usePins` merely passes the store on after a good save, which no test here reaches, so an empty
// object will do.
vi.mock("react-redux", () => ({ useStore: () => ({}) }));

addPageForHooks();
const app = setUpApp();
/**
 * Closing the screen ends in `goBack`, so its calls are what the tests count.
 */
const goBack = vi.spyOn(NavigationService, "goBack").mockImplementation(() => {});
// `void` matters: vitest runs a function returned from `beforeEach` as a cleanup, and `mockClear`
// returns the mock.
beforeEach(() => void goBack.mockClear());

it("saves no pins before they are loaded, and keeps the changes after an offline save", async () => {
  const next = holdRequests();
  const { result } = renderHook(usePins);
  const load = await next("getUserCommunityPostSetting");
  // The lists are still unknown, so nothing is sent and the one post counted is the load itself.
  await act(result.current.save);
  expect(apiClient.post).toHaveBeenCalledTimes(1);

  await load.answer({
    customizedCommunityList: [{ id: 1, isEnabled: true }, { id: 2, isEnabled: false }, { id: 3 }],
  });
  await settled();
  // Only 2 is in `other`, since 3 carries no mark. It joins the end of `pinned`, which gives 1, 2.
  act(() => result.current.state.record?.other.forEach(result.current.togglePin));
  setNetwork("none");
  await act(result.current.save);
  expect(result.current.state.record).toMatchObject({ pinned: [{ cmntId: 1 }, { cmntId: 2 }], other: [] });
  expect(goBack).not.toHaveBeenCalled();
});

it("keeps switched notifications through a reload and failed saves, and goes back once on a double press", async () => {
  const next = holdRequests();
  const { result } = renderHook(useNotificationSettings);
  const answerLoad = async () =>
    (await next("getUserCommunityNotificationSetting")).answer({
      settingList: [
        { id: 1, role: "Owner", isEnabled: true },
        { id: 2, role: "Admin", isEnabled: true },
      ],
    });
  await answerLoad();
  // `followed` holds just 2, as 1 has the role "Owner".
  act(() => result.current.switchTo(false, result.current.followed));
  act(() => void result.current.list.reload());
  await answerLoad();

  // Two saves fail in turn, one offline and one by its response code. Each must release the lock,
  // or the next `save` would return at once.
  setNetwork("none");
  await act(result.current.save);
  setNetwork("wifi");
  void result.current.save();
  await (await next("editUserCommunityNotificationSetting")).answer({ responseCode: 0 });
  expect(result.current.list.rows.map(result.current.isOn)).toEqual([true, false]);
  expect(goBack).not.toHaveBeenCalled();

  // Clears the count, so that the check below sees the double press alone.
  vi.mocked(apiClient.post).mockClear();
  void result.current.save();
  void result.current.save();
  const save = await next("editUserCommunityNotificationSetting");
  await save.answer();
  expect(save.body).toMatchObject({ editList: [{ id: 2, isEnabled: false }] });
  expect(apiClient.post).toHaveBeenCalledTimes(1);
  expect(goBack).toHaveBeenCalledTimes(1);
});

it("closes no other screen by a question that is answered after the save", async () => {
  const next = holdRequests();
  const { result, unmount } = renderHook(useNotificationSettings);
  await (await next("getUserCommunityNotificationSetting")).answer({
    settingList: [{ id: 1, isEnabled: true }],
  });
  act(() => result.current.switchTo(false, result.current.list.rows));
  void result.current.save();
  const save = await next("editUserCommunityNotificationSetting");
  // Asks its question while the save is still under way. The save then closes the screen, and the
  // late "Leave" must not go back a second time.
  result.current.leave();
  await save.answer();
  expect(goBack).toHaveBeenCalledOnce();
  unmount();
  pressInAlert(app.alerts(), "Leave");
  expect(goBack).toHaveBeenCalledOnce();
});
