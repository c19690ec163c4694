/*
 * Checks that useContactInfo fills in a contact from the database and keeps its empty start value
 * for an unknown user.
 */
import { renderHook } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { addContactIntoDB, newContactOf } from "@/chat/database/contacts/contactStore";
import { DEMO } from "../../../../devserver/members/demoMembers";
import { addPageForHooks } from "../../../../test/pageForHooks";
import { setUpChat } from "../../../../test/setUpChat";
import { useContactInfo } from "./useContactInfo";

addPageForHooks();
setUpChat();

it("shows a known contand nothing of a stranger", async () => {
  await addContactIntoDB(
    newContactOf({ Email: DEMO.ben, DisplayName: "Ben", MobileNumber: "+6012", Avatar: "" }),
  );
  // Mounted first, so that its read starts before the one the test waits for.
  const stranger = renderHook(() => useContactInfo("who@example.com")).result;
  const known = renderHook(() => useContactInfo(DEMO.ben)).result;
  await vi.waitFor(() =>
    expect(known.current).toMatchObject({ name: "Ben", email: DEMO.ben, phone: "+6012" }),
  );
  // toEqual ignores keys that are undefined, so the optional picture fields need no mention.
  expect(stranger.current).toEqual({ name: "", email: "", phone: "" });
});
