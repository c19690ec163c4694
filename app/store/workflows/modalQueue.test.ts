// @vitest-environment happy-dom

import { act, renderHook } from "@testing-library/react";
import fc from "fast-check";
import { createElement, type ReactNode } from "react";
import { Provider } from "react-redux";
import type { Action } from "redux";
import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import { callReduxAlertShowing } from "@/store/actions/alerts";
import { logOut } from "@/store/actions/login";
import { closeModal, openModal } from "@/store/actions/modals";
import { setIsLoading } from "@/store/actions/overlays";
import type { AppStore } from "@/store/createAppStore";
import { useQueuedModal } from "@/store/useQueuedModal";
import { startStore } from "../../../test/startStore";

/**
 * These are plain actions, so the same constants can be dispatched again in every story.
 */
const tutorial = openModal("TutorialModal", { tutorialList: [1, 2] });
const name = openModal("ForceDisplayNameModal");
const password = openModal("ForceChangePWModal");
const alert = (message: string) => callReduxAlertShowing(true, { message, buttonList: [] });
const endAlert = callReduxAlertShowing(false);

let store: AppStore;
beforeEach(async () => {
  ({ store } = await startStore());
  // The clock is faked only after the store has started. From here the queue's pause passes only
  // when a test advances the time.
  vi.useFakeTimers();
});
afterEach(() => {
  // Lets a pause that is still running finish on the fake clock, so that none is left over when
  // the real one returns.
  vi.runAllTimers();
  vi.useRealTimers();
});

/**
 * Joins the names of all modals in view. None gives an empty string and two give "tutorial,name",
 * so a stacked modal fails a check for a single name as well.
 */
function inView() {
  const state = store.getState();
  const slices = {
    tutorial: state.tutorialModalReducer,
    name: state.forceDisplayNameModalReducer,
    password: state.forceChangePWModalReducer,
  };
  return Object.entries(slices)
    .flatMap(([modal, { data }]) => (data.isShowing ? [modal] : []))
    .join();
}

/** An action to dispatch, milliseconds to wait, or the modal expected in view. */
type Step = Action | number | string;

async function play(steps: Step[]) {
  for (const [index, step] of steps.entries()) {
    // The index in the message tells which step of a story failed.
    if (typeof step === "string") expect(inView(), `step ${index}`).toBe(step);
    else if (typeof step === "number") await vi.advanceTimersByTimeAsync(step);
    else store.dispatch(step);
  }
}

// In the first story, closing the tutorial starts the pause: at 499 ms nothing is in view, and one
// more millisecond brings the name modal. In the interrupted story the 300 ms already waited are
// lost, and the full 500 are needed once the loader has gone.
describe("the modal queue", () => {
  const closeTutorial = closeModal("TutorialModal");
  const closeName = closeModal("ForceDisplayNameModal");
  const [load, loaded] = [setIsLoading(true), setIsLoading(false)];

  // biome-ignore format: one line for each story
  it.each<[string, Step[]]>([
    ["opens modals in turn, 500 ms apart", [tutorial, name, password, "tutorial", closeTutorial, 499, "", 1, "name", closeName, 500, "password"]],
    ["holds a modal until the loader and the alert are both gone", [load, alert("a"), name, loaded, 900, "", endAlert, 499, "", 1, "name"]],
    ["is not released by loading or an alert that ends over a modal", [tutorial, name, load, loaded, alert("a"), endAlert, 900, "tutorial"]],
    ["is not released by closing another modal", [tutorial, name, closeModal("IOSQRScanModal"), 900, "tutorial"]],
    ["keeps the order when the pause is interrupted", [tutorial, name, closeTutorial, 300, password, load, 900, "", loaded, 500, "name"]],
    ["withdraws a modal that is closed while it waits", [tutorial, name, password, closeName, closeTutorial, 500, "password"]],
    ["is emptied by signing out", [tutorial, name, logOut(), 900, "", password, "password"]],
  ])("%s", (_, steps) => play(steps));

  it("never stacks and never stalls, whatever comes in whatever order", async () => {
    // Waits of 200 and 500 ms let new actions fall both within a pause and after it.
    const anyStep = fc.constantFrom<Step>(
      tutorial,
      name,
      password,
      closeTutorial,
      closeName,
      load,
      loaded,
      alert("a"),
      endAlert,
      200,
      500,
    );
    // The size is given because fast-check's default would keep the arrays well short of 30 steps.
    await fc.assert(
      fc.asyncProperty(fc.array(anyStep, { maxLength: 30, size: "max" }), async (steps) => {
        // All runs share one store, so each begins by signing out, which empties the queue. The
        // last three steps remove the loader and the alert and let a full pause go by.
        for (const step of [logOut(), ...steps, loaded, endAlert, 500]) {
          await play([step]);
          expect(inView()).not.toContain(",");
        }
        // With nothing left to hold the queue, a modal may still be waiting only because another
        // is in view.
        if (store.getState().modalReducer.pendingScreenList.length > 0) expect(inView()).not.toBe("");
      }),
    );
  });

  it("drops an alert raised while another shows, and tells who raised it", async () => {
    const onDropped = vi.fn();
    // The callback passes its own message on, so the mock shows which of the two alerts was
    // dropped.
    const raised = (message: string) =>
      callReduxAlertShowing(true, { message, buttonList: [], onDropped: () => onDropped(message) });
    await play([raised("first"), raised("second")]);
    expect(onDropped.mock.calls).toEqual([["second"]]);
    expect(store.getState().alertReducer.data?.message).toBe("first");
    await play([endAlert, alert("third")]);
    expect(store.getState().alertReducer.data?.message).toBe("third");
  });

  it("shows a modal only on the screen that opened it, and closes it with that screen", async () => {
    const wrapper = ({ children }: { children: ReactNode }) => createElement(Provider, { store, children });
    const screen = () => renderHook(() => useQueuedModal("ForceDisplayNameModal"), { wrapper });
    const [opener, bystander] = [screen(), screen()];

    act(() => opener.result.current.open());
    // The store shows the modal to both hooks, but only the opener holds a request, which
    // isShowing also needs.
    expect([opener, bystander].map(({ result }) => result.current.isShowing)).toEqual([true, false]);
    // The bystander never dispatched a request, so its effect has no cleanup and must not close
    // the opener's modal.
    bystander.unmount();
    await play([password, 900, "name"]);
    // Unmounting runs the effect's cleanup, which dispatches closeModal and so frees the queue for
    // the password modal.
    opener.unmount();
    await play([500, "password"]);
  });
});
