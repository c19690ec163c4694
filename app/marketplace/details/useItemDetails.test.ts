/*
 * Runs useItemDetails against a chat server for tests and checks what a member would notice: which
 * chat opens, which number is dialled, and how a missing item is reported. The tests share one
 * server, whose control makes it ignore packets or answer differently. Because the work goes on
 * after a call returns, expectations are mostly wrapped in eventually.
 */
import { act, renderHook } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { getContactByJID } from "@/chat/database/contacts/contactStore";
import { getChatGroupBySeqId } from "@/chat/database/rooms/roomStore";
import { createNewPrivateChatroom, storeUserDetailsIntoDB } from "@/chat/engine/privateChat/privateRooms";
import { delay } from "@/core/delay";
import { NavigationService } from "@/navigation/NavigationService";
import { phone } from "@/platform/standIn/phone.web";
import { DEMO } from "../../../devserver/members/demoMembers";
import { addPageForHooks } from "../../../test/pageForHooks";
import { eventually, setUpChat } from "../../../test/setUpChat";
import { chooseInSheet, sheetEntries } from "../../../test/sheetAndAlerts";
import { useItemDetails } from "./useItemDetails";

vi.mock("@/components/dialogs/askToReport", () => ({}));
addPageForHooks();
const chat = setUpChat();
/**
 * Ids of two items on the test server, named after their sellers.
 */
const [BENS, FARIDS] = [3, 4];

async function openItem(itemId: number) {
  const { result } = renderHook(() => useItemDetails({ itemId }));
  await eventually(() => expect(result.current.item).toBeDefined());
  // A snapshot: its methods keep the item of this render, which is why the wait above comes first.
  // Without an item, contactSeller would open nothing.
  return result.current;
}

async function letLookUpTimeOut() {
  await chat.server.control.ignorePackets([18]);
  // Fakes setTimeout alone, so that the test can run the look-up's time limit down without waiting
  // for it.
  vi.useFakeTimers({ toFake: ["setTimeout"] });
}

async function knowSeller() {
  const seller = { seqid: DEMO.farid, displayName: "Farid" };
  await storeUserDetailsIntoDB(seller);
  await createNewPrivateChatroom(seller);
}

it.each([
  ["a known seller", knowSeller],
  ["an unknown seller", () => {}],
  ["a seller whose look-up times out", letLookUpTimeOut],
])("opens one chat with %s, however often it is asked for", async (_, prepare) => {
  await chat.connect();
  await prepare();
  const push = vi.spyOn(NavigationService, "push");
  const details = await openItem(FARIDS);
  details.contactSeller();
  // Comes while the first request is still under way. It must lead to no second push, and to no
  // second entry in the statistics checked at the end.
  details.contactSeller();
  await eventually(() => {
    // Only the timed-out case has fake timers. Each new attempt moves its clock on by a second
    // until the chat opens.
    if (vi.isFakeTimers()) vi.advanceTimersByTime(1_000);
    expect(push).toHaveBeenCalled();
  });
  expect(push.mock.calls).toEqual([
    [
      "GroupTalkChatView",
      { isPrivateChat: true, isFromAddContact: true, roomSeqId: DEMO.farid, marketPlaceItem: details.item },
    ],
  ]);
  expect((await getContactByJID(DEMO.farid))?.displayname).toMatch(/^Farid/);
  expect((await getChatGroupBySeqId(DEMO.farid))?.name).toMatch(/^Farid/);
  await eventually(() => expect(chat.server.state.userStatistics).toHaveLength(1));
});

it("opens no chat for a member who left while the seller was looked up", async () => {
  await chat.connect();
  const push = vi.spyOn(NavigationService, "push");
  const { result, unmount } = renderHook(() => useItemDetails({ itemId: FARIDS }));
  await eventually(() => expect(result.current.item).toBeDefined());
  result.current.contactSeller();
  unmount();
  // The room appears although the hook is unmounted, which shows that the look-up ran to its end
  // and only the navigation was dropped.
  await eventually(async () => expect(await getChatGroupBySeqId(DEMO.farid)).toBeTruthy());
  // chatWithSeller waits 300 ms after creating a room before it asks whether the chat is still
  // wanted. Waiting 600 ms gets past that point, so a wrong push would have happened by now.
  await delay(600);
  expect(push).not.toHaveBeenCalled();
});

it("dials a seller who takes calls", async () => {
  const { contactSeller, item } = await openItem(BENS);
  contactSeller();
  expect(sheetEntries()).toEqual(["Call", "Message"]);
  chooseInSheet("Call");
  await eventually(() => expect(phone.openedUrls).toContain(`tel:${item?.mobileNo}`));
});

it("tells an item that is gone from one that could not be had", async () => {
  const lost = renderHook(() => useItemDetails({ itemId: 999 }));
  await eventually(() => expect(lost.result.current.state.hasFailed).toBe(true));

  const sold = renderHook(() => useItemDetails({ itemId: BENS }));
  await eventually(() => expect(sold.result.current.item).toBeDefined());
  // An answer that is no refusal and holds no item, which is what counts as gone.
  await chat.server.control.answerNext("listMarketItem", { responseCode: 1 });
  await act(sold.result.current.state.reload);
  const gone = { state: { isGone: true, record: undefined }, item: undefined };
  expect(sold.result.current).toMatchObject(gone);
  // Nor does it come back when the next answer fails.
  await chat.server.control.failNextWithStatus("listMarketItem", 500);
  // isGone needs an answer to be true, so this holds only if the earlier answer outlives the
  // failed load.
  await act(sold.result.current.state.reload);
  expect(sold.result.current).toMatchObject(gone);
});

it("offers no item that its seller has deleted since, though the server refuses to say so", async () => {
  const { result } = renderHook(() => useItemDetails({ itemId: BENS }));
  await eventually(() => expect(result.current.item).toBeDefined());
  const { state } = chat.server;
  // Removed straight from the server's data and not through deleteMarketItem, so itemChanges hears
  // nothing and the reload alone must find out.
  state.marketItems = state.marketItems.filter(({ itemId }) => itemId !== BENS);
  await act(result.current.state.reload);
  expect(result.current).toMatchObject({ state: { hasFailed: true, isGone: false }, item: undefined });
});
