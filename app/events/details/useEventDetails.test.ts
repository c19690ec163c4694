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

it("asks once on the return to an event that had failed to load, and takes no retry for a return", async () => {
  const [next, screen] = [holdRequests(), createScreen()];
  const { result, rerender } = renderHook(useEventDetails, { initialProps: 5 as EventId, ...screen });
  async function fail() {
    const request = await next("retrieveEventComment");
    await act(request.fail);
    return request.body;
  }
  const first = await fail();
  act(() => void result.current.thread.list.retry());
  const retry = await fail();
  for (const event of ["blur", "focus"] as const) screen.emit(event);
  expect([first, retry, await fail()]).toMatchObject([{ init: true }, { init: false }, { init: true }]);
  // By a notification about the open event.
  rerender("5");
  expect(await fail()).toMatchObject({ eventId: "5" });
  expect(apiClient.post).toHaveBeenCalledTimes(4);
});
