// @vitest-environment happy-dom
import { act, renderHook } from "@testing-library/react";
import { expect, it } from "vitest";
import { setNetwork } from "@/platform/network";
import { settled } from "../../../test/heldRequests";
import { usePictureAddress } from "./usePictureAddress";

// A file's address isn't from the net, so `useNetworkReturn` stays disabled for it and its failure
// stands.
it.each([
  ["https://pictures.example/1.jpg", false],
  ["file:///data/avatars/none.jpg", true],
])("after an outage, %s counts as failed: %s", async (source, hasFailed) => {
  const { result } = renderHook(() => usePictureAddress(source));
  act(() => result.current.onError());
  expect(result.current.hasFailed).toBe(true);
  // The new attempt starts from a zero timeout after the change to "wifi", so the check has to
  // wait for it.
  await act(async () => {
    setNetwork("none");
    setNetwork("wifi");
    await settled();
  });
  expect(result.current.hasFailed).toBe(hasFailed);
});
