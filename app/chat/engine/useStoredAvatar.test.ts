import { act, renderHook } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { files } from "@/platform/files";
import { setNetwork } from "@/platform/network";
import { DEMO } from "../../../devserver/members/demoMembers";
import { addPageForHooks } from "../../../test/pageForHooks";
import { eventually, setUpChat } from "../../../test/setUpChat";
import { useStoredAvatar } from "./useStoredAvatar";

addPageForHooks();
setUpChat();
const PICTURE = "/documents/zarnel/Contact/ben@example_com.jpg";

test("a picture that an outage has kept away is fetched and shown once the network is back", async () => {
  const download = vi.spyOn(files, "download").mockRejectedValueOnce(new Error("offline"));
  const { result } = renderHook(() => useStoredAvatar(PICTURE, DEMO.ben, "ben.jpg"));
  await eventually(() => expect(download).toHaveBeenCalledOnce());

  download.mockImplementation(({ path }) => files.writeText(path, "picture"));
  await eventually(async () => {
    act(() => {
      setNetwork("none");
      setNetwork("wifi");
    });
    expect(await files.exists(PICTURE)).toBe(true);
  });
  await eventually(() => expect(result.current).toBe(files.displayUri(PICTURE)));
});
