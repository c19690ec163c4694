/*
 * Tests the password change hook on its refusals and failures: which message is alerted when an
 * entry is wrong, and how a change ends when enciphering rejects. The cipher is mocked to reject
 * throughout, so no change gets as far as the server. Each case fills the three entries through a
 * rendered hook and then submits them.
 */
import { act, cleanup, renderHook } from "@testing-library/react";
import { afterEach, expect, it, vi } from "vitest";
import { shownToast } from "@/core/toast";
import { setIsLoading } from "@/store/actions/overlays";
import { addPageForHooks } from "../../../test/pageForHooks";
import { setUpApp } from "../../../test/setUpApp";
import { type ChangePasswordOptions, useChangePassword } from "./useChangePassword";

vi.mock("@/core/crypto/passwordCipher", () => ({
  convertPBEWithMD5AndDES: () => Promise.reject(new Error("No cipher.")),
}));

addPageForHooks();
const app = setUpApp();
afterEach(() => {
  cleanup();
  // A toast outlives the hook that raised it, so it is cleared by hand.
  shownToast.set(undefined);
});

async function submit(
  current: string,
  next: string,
  confirmation: string,
  options: ChangePasswordOptions = {},
) {
  const { result } = renderHook(useChangePassword, { initialProps: options });
  act(() => {
    result.current.setEntry("current", current);
    result.current.setEntry("next", next);
    result.current.setEntry("confirmation", confirmation);
  });
  // Read from the result only after act, because the callback works on the messages of the render
  // that made it.
  await result.current.changePassword();
}

it.each([
  ["", "new", "other", "Password is required"],
  ["old", "new", "", "Confirm Password is required"],
  ["old", "new", "NEW", "Those passwords didn't match. Please try again."],
])("alerts the first problem of %j, %j, %j", async (current, next, confirmation, message) => {
  await submit(current, next, confirmation);
  expect(app.alerts()).toMatchObject([{ message }]);
});

it("ends the overlay, or a forced change's progress, when the encipherment fails", async () => {
  await submit("old", "new", "new");
  expect(app.actions.at(-1)).toEqual(setIsLoading(false));
  expect(shownToast.get()?.message).toBe("No cipher.");

  const onPasswordUpdateProgress = vi.fn();
  await submit("", "new", "new", { isForceCreateNewPW: true, onPasswordUpdateProgress });
  // The progress has to end with false although the encipherment failed.
  expect(onPasswordUpdateProgress.mock.calls).toEqual([[true], [false]]);
  expect(await app.server.control.requests("changePassword")).toEqual([]);
});
