/*
 * Checks, with the download mocked, what the store holds after each profile: the name is always
 * the new one, while a failed download keeps the earlier picture only for the same email.
 */
import { expect, it, vi } from "vitest";
import { callZRGetImage } from "@/core/files/download";
import { getUserAvatarURI } from "@/store/actions/avatar";
import { settled } from "../../../test/heldRequests";
import { startStore } from "../../../test/startStore";

vi.mock("@/core/files/download", () => ({ callZRGetImage: vi.fn() }));

it("names the member even when the picture cannot be had, and keeps only their own earlier one", async () => {
  const { store } = await startStore();
  async function fetchFor(email: string, firstName: string) {
    store.dispatch(getUserAvatarURI({ customerAddress: { email }, firstName, avatar: "abc.png" }));
    await settled();
    const { userName, userAvatarURI } = store.getState().userAvatarReducer;
    return [userName, userAvatarURI.uri];
  }
  // The first call gives a picture and every later one fails, so the second and third profiles are
  // both stored without a new one.
  vi.mocked(callZRGetImage).mockResolvedValueOnce("AAAA").mockRejectedValue(new Error("Network Error"));

  expect(await fetchFor("amira@example.com", "Amira")).toEqual(["Amira", "data:image/jpeg;base64,AAAA"]);
  // The id is the file name up to its first dot.
  expect(callZRGetImage).toHaveBeenCalledWith("abc", "abc.png", "1");
  expect(await fetchFor("amira@example.com", "Mira")).toEqual(["Mira", "data:image/jpeg;base64,AAAA"]);
  expect(await fetchFor("ben@example.com", "Ben")).toEqual(["Ben", undefined]);
});
