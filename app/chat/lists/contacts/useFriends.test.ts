/*
 * Drives useFriends through the two ways in which the list starts without friends: a missing
 * permission, and a first sync that does not succeed. The phone's permissions, the app state and
 * the sync's end event are set by hand, while the hook reads the chat's own contact store. Because
 * the hook works asynchronously, each step waits for an alert or a state before the next one is
 * triggered.
 */
import { act, renderHook } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { addContactIntoDB, newContactOf } from "@/chat/database/contacts/contactStore";
import { announceContactSyncDone } from "@/chat/database/events";
import { ContactIsFriend } from "@/chat/database/schema/enums";
import { setAppState } from "@/platform/appState";
import { phone } from "@/platform/standIn/phone.web";
import { DEMO } from "../../../../devserver/members/demoMembers";
import { addPageForHooks } from "../../../../test/pageForHooks";
import { recordEvents } from "../../../../test/recordEvents";
import { setUpChat } from "../../../../test/setUpChat";
import { useFriends } from "./useFriends";

addPageForHooks();
const chat = setUpChat();
/**
 * Looks at the latest alert alone, so a later step cannot pass on the message of an earlier one.
 */
const alerted = (text: string) => vi.waitFor(() => expect(chat.alerts().at(-1)?.message).toContain(text));

it("waits for the permission, and starts a sync when it was given in the settings", async () => {
  phone.permissions.set({ contacts: "denied" });
  const syncs = recordEvents("ADDRESS_BOOK_SYNC");
  const { result, unmount } = renderHook(() => useFriends());
  await alerted("requires access to Contacts");
  expect(result.current.friends).toBeUndefined();

  phone.permissions.set({ contacts: "granted" });
  // The hook checks again when the app state turns to active, so this passes through inactive
  // first, as a return from the settings would.
  setAppState("inactive");
  setAppState("active");
  await alerted("Syncing your contact list");
  expect(syncs).toHaveLength(1);
  unmount();
});

it("shows the stored friends when the first sync fails", async () => {
  phone.permissions.set({ contacts: "granted" });
  const ben = newContactOf({ Email: DEMO.ben, DisplayName: "Ben", MobileNumber: "", Avatar: "" });
  await addContactIntoDB({ ...ben, isFriend: ContactIsFriend.YES });
  const { result } = renderHook(() => useFriends());
  // With the permission given and no finished sync on record, the hook waits instead of loading,
  // so Ben is not listed yet.
  await vi.waitFor(() => expect(result.current.isSyncing).toBe(true));

  // False reports a failed sync. The hook alerts and still loads, which is how Ben's stored row
  // gets into the list.
  act(() => announceContactSyncDone(false));
  await alerted("Encounter error");
  await vi.waitFor(() =>
    expect(result.current).toMatchObject({ isSyncing: false, friends: [{ contactName: "Ben" }] }),
  );
});
