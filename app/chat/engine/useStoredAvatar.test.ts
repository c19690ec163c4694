/*
 * Checks that `useStoredAvatar` recovers from a failed download: once the network returns, the
 * file is fetched and its address shown. The same steps run for a contact's full path and for a
 * room's image, and both must end in the same file.
 */
import { act, renderHook } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import type { RoomListRow } from "@/chat/database/rooms/ChatGroupBean";
import { ChatGroupTypeValue } from "@/chat/database/schema/enums";
import { roomAvatarOf } from "@/chat/lists/rows/roomAvatarOf";
import { files } from "@/platform/files";
import { setNetwork } from "@/platform/network";
import { DEMO } from "../../../devserver/members/demoMembers";
import { addPageForHooks } from "../../../test/pageForHooks";
import { eventually, setUpChat } from "../../../test/setUpChat";
import { useStoredAvatar } from "./useStoredAvatar";

addPageForHooks();
setUpChat();
const PICTURE = "/documents/zarnel/Contact/ben@example_com.jpg";
const ROOM = { type: ChatGroupTypeValue.SINGLE, image: "/zarnel/Contact/ben@example_com.jpg" } as RoomListRow;

test.each([
  ["contact", PICTURE],
  ["room", String(roomAvatarOf(ROOM).groupAvatar)],
])("shows a %s's picture that an outage has kept away once the network is back", async (_, path) => {
  // Only the first call fails, standing for the outage.
  const download = vi.spyOn(files, "download").mockRejectedValueOnce(new Error("offline"));
  const { result } = renderHook(() => useStoredAvatar(path, DEMO.ben, "ben.jpg"));
  await eventually(() => expect(download).toHaveBeenCalledOnce());

  // From here on, a download writes a small file at the path it is given, which the existence
  // check can find.
  download.mockImplementation(({ path }) => files.writeText(path, "picture"));
  // The network is toggled on each attempt, because the hook heeds a return only after it has
  // noted the file as missing, and a single toggle could come too early.
  await eventually(async () => {
    act(() => {
      setNetwork("none");
      setNetwork("wifi");
    });
    expect(await files.exists(PICTURE)).toBe(true);
  });
  await eventually(() => expect(result.current).toBe(files.displayUri(PICTURE)));
});
