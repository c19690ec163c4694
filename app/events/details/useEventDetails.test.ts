/*
 * Runs useEventDetails on a simulated screen with held requests, through a failed load, a failed
 * retry, a successful return and a failed load under a respelled id.
 */
import { act, renderHook } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { apiClient } from "@/core/webService/apiClient";
import type { EventId } from "@/events/EventBean";
import { holdRequests } from "../../../test/heldRequests";
import { addPageForHooks } from "../../../test/pageForHooks";
import { createScreen } from "../../../test/screenForHooks";
import { setUpApp } from "../../../test/setUpApp";
import { useEventDetails } from "./useEventDetails";

vi.mock("@/components/dialogs/ReasonDialog", () => ({}));
vi.mock("@/posts/model/comments/EditCommentDialog", () => ({}));

addPageForHooks();
setUpApp();

it("asks once on the return to an event that had failed to load, and keeps what it shows when it fails later", async () => {
  const [next, screen] = [holdRequests(), createScreen()];
  const { result, rerender } = renderHook(useEventDetails, { initialProps: 5 as EventId, ...screen });
  // Fails the next request within act, so that the hook's state has settled before the body is
  // compared.
  async function fail() {
    const request = await next("retrieveEventComment");
    await act(request.fail);
    return request.body;
  }
  const first = await fail();
  act(() => void result.current.thread.list.retry());
  const retry = await fail();
  // Leaving and coming back starts a new arrival, which the list's own retry must find under way.
  for (const event of ["blur", "focus"] as const) screen.emit(event);
  const returned = await next("retrieveEventComment");
  expect([first, retry, returned.body]).toMatchObject([{ init: true }, { init: false }, { init: true }]);
  await act(() => returned.answer({ event: { eventId: 5 }, commentList: [{ commentId: 1 }] }));

  // By a notification about the open event.
  rerender("5");
  // 5 and "5" are different effect dependencies, so the new spelling alone starts a load.
  expect(await fail()).toMatchObject({ eventId: "5", init: true });
  expect(result.current.thread.list.rows).toMatchObject([{ commentId: 1 }]);
  // First load, retry, return and respelled id; a doubled request on the return would make five.
  expect(apiClient.post).toHaveBeenCalledTimes(4);
});
