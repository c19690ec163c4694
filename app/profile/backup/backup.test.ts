/*
 * Tests `useBackup` against the development server, from the press of a button to the closing
 * message, after two small checks of the password and the sizes. A marker text is kept in the chat
 * database and in one picture, and reading both tells which state the phone holds. In the nested
 * group "then" has been backed up and the phone has moved on to "now", so "then" means restored
 * and "now" untouched. Failures are forced by spies on `files` and `zip`, or by telling the server
 * how to answer.
 */
import { act, cleanup, renderHook } from "@testing-library/react";
import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import { chatDatabase } from "@/chat/database/chatDatabase";
import { resetChatEngine } from "@/chat/engine/signIn";
import { AppSession } from "@/core/AppSession";
import { storeAsyncStorageData } from "@/core/storage";
import { files } from "@/platform/files";
import { zip } from "@/platform/zip";
import { setIsLoading } from "@/store/actions/overlays";
import { findMember } from "../../../devserver/core/members";
import { DEMO } from "../../../devserver/members/demoMembers";
import { addPageForHooks } from "../../../test/pageForHooks";
import { setUpApp } from "../../../test/setUpApp";
import { sizeInWords } from "./sizeInWords";
import { useBackup } from "./useBackup";
import { buildBackupZipPassword } from "./zipPassword";

// Pinned to the exact text, since another result for the same email, key and date would leave
// stored zips locked.
it("builds the password that stored backups were locked with", () => {
  const password = buildBackupZipPassword("amira@example.com", "key", "2024-03-09T08:07:06.123Z");
  expect(password).toBe("807E37EFC42F5C38564013A054137014D9B0E3661020965D8422416919238A456802AFE40C17936E3");
  expect(password).toHaveLength(81);
});

it("puts sizes into words", () => {
  // The unit is chosen before rounding: 1024 ** 2 - 1 bytes are just under 1024 KB and round up to
  // that, without becoming 1 MB. 1536 / 1024 gives 1.5.
  const words = [0, 500, 1024, 1536, 1024 ** 2 - 1, 1024 ** 2].map(sizeInWords);
  expect(words).toEqual(["0 Bytes", "500 Bytes", "1 KB", "1.5 KB", "1024 KB", "1 MB"]);
});

addPageForHooks();
const app = setUpApp();
const PICTURE = "/documents/zarnel/Chat/room/picture.jpg";
const BACKUP_FAILED = "Backup data failed. Please try again.";
const RESTORE_FAILED = "Restore data failed. Please try again.";
const recorded = () => findMember(app.server.state, DEMO.amira)?.backup;

/**
 * The fixed id makes a second call replace the row, so the table holds a single marker.
 */
async function setChats(text: string) {
  await chatDatabase.run("CREATE TABLE IF NOT EXISTS marker (id PRIMARY KEY, text)");
  await chatDatabase.run("REPLACE INTO marker VALUES (1, ?)", [text]);
  await files.writeText(PICTURE, text);
}

async function expectChats(text: string) {
  expect(await chatDatabase.all("SELECT text FROM marker")).toEqual([{ text }]);
  expect(await files.readText(PICTURE)).toBe(text);
}

async function openScreen() {
  // Emptied so that the wait below cannot be met by an action of an earlier screen.
  app.actions.length = 0;
  const { result } = renderHook(useBackup);
  await vi.waitFor(() => expect(app.actions.at(-1)).toEqual(setIsLoading(false)));
  await act(async () => {});
  /** Presses, agrees to any question, and gives the closing message, by when the overlay must be down. */
  async function press(button: "pressBackup" | "pressRestore", times = 1) {
    app.actions.length = 0;
    // The presses follow each other without a wait, so the second comes while the first run is
    // under way.
    for (let count = 0; count < times; count++) result.current[button]();
    app.alerts()[0]?.buttonList?.[0]?.onPress?.();
    // The closing message is told from a question by its single button.
    const closing = await vi.waitUntil(() => app.alerts().find(({ buttonList }) => buttonList?.length === 1));
    expect(app.actions.findLast(({ type }) => type === setIsLoading(false).type)).toEqual(
      setIsLoading(false),
    );
    await act(async () => {});
    return closing.message;
  }
  return { result, press };
}

beforeEach(async () => {
  await app.signIn(DEMO.amira);
  await setChats("then");
});
afterEach(() => {
  cleanup();
  vi.restoreAllMocks();
});

it("runs once for two presses, and fetches the key first when the screen got none", async () => {
  // Used up by the opening of the screen, so the press has to ask for the settings again.
  await app.server.control.failNextWithStatus("getSetting", 500);
  expect(await (await openScreen()).press("pressBackup", 2)).toBe("Backup is successful!");
  expect(await app.server.control.requests("upload")).toHaveLength(1);

  await setChats("now");
  await app.server.control.failNextWithStatus("getSetting", 500);
  expect(await (await openScreen()).press("pressRestore")).toMatch("Restoring is completed");
  await expectChats("then");
});

// Both runs use the same work folder, so a late clean-up by the first would destroy the files of
// the second.
it("a run that a logout overtakes leaves the next member's alone", async () => {
  const { control } = app.server;
  const first = await openScreen();
  // Keeps the first run waiting in its upload while the member changes.
  await control.hold("upload");
  first.result.current.pressBackup();
  await vi.waitFor(async () => expect(await control.requests("upload")).toHaveLength(1));
  resetChatEngine();
  AppSession.getInstance().reset();
  await app.signIn(DEMO.ben);

  const { pack } = zip;
  const packs = vi.spyOn(zip, "pack").mockImplementationOnce(async (...args) => {
    // Lets the first run go on just when the second has filled the work folder.
    await control.release("upload");
    // Long enough for the first run to end, should it still be under way.
    await new Promise((resolve) => setTimeout(resolve, 300));
    expect(await files.readText("/documents/BackupDB/Chat/room/picture.jpg")).toBe("then");
    return pack(...args);
  });
  const closing = (await openScreen()).press("pressBackup");
  // Should the second run not reach the zipping, as when it waits for the first to end, the held
  // upload is let go after a second so that the test can finish.
  await vi.waitFor(() => expect(packs).toHaveBeenCalled(), 1000).catch(() => control.release("upload"));
  expect(await closing).toBe("Backup is successful!");
});

describe("with a backup on the server", () => {
  beforeEach(async () => {
    await (await openScreen()).press("pressBackup");
    await setChats("now");
  });
  // Taken before a spy is set, so that a mock can still call the real one.
  const { pack, unpack } = zip;
  const broken = new Error("disk full");

  // Each row names a step, breaks it and may give the message to expect; without one it is the
  // general failure. A refused record shows the server's own words.
  it.each<[string, () => unknown, string?]>([
    ["the work folder", () => vi.spyOn(files, "makeDir").mockRejectedValue(broken)],
    ["a copy", () => vi.spyOn(files, "copy").mockRejectedValue(broken)],
    ["the zipping", () => vi.spyOn(zip, "pack").mockRejectedValue(broken)],
    ["an empty zip", () => vi.spyOn(zip, "pack").mockImplementation((_, path) => files.writeText(path, ""))],
    ["the zip's status", () => vi.spyOn(files, "stat").mockRejectedValue(broken)],
    [
      "a refused upload",
      () => app.server.control.answerNext("upload", { response: "9", result: "name=a.zip" }),
    ],
    ["an upload without a name", () => app.server.control.answerNext("upload", { response: "00000" })],
    ["a lost record", () => app.server.control.failNextWithStatus("saveSetting", 500)],
    ["a refused record", () => app.server.control.failNext("saveSetting", "No room."), "No room."],
  ])("a backup that fails at %s keeps it", async (_, breakStep, message = BACKUP_FAILED) => {
    const previous = recorded();
    const { result, press } = await openScreen();
    // Done after the opening, so that the fault meets the press and not the first lookup.
    await breakStep();
    expect(await press("pressBackup")).toBe(message);
    expect(recorded()).toEqual(previous);
    expect(result.current.lastBackup?.backupFileName).toBe(previous?.backupFileName);
  });

  // The logout comes right after the zip was packed or unpacked, before anything is uploaded or
  // put in place.
  it.each<["pressBackup" | "pressRestore", () => unknown]>([
    [
      "pressBackup",
      () => vi.spyOn(zip, "pack").mockImplementation((...args) => pack(...args).then(resetChatEngine)),
    ],
    [
      "pressRestore",
      () => vi.spyOn(zip, "unpack").mockImplementation((...args) => unpack(...args).then(resetChatEngine)),
    ],
  ])("%s that a logout overtakes changes nothing and leaves no files", async (button, logOutMidway) => {
    const previous = recorded();
    const { result } = await openScreen();
    logOutMidway();
    app.actions.length = 0;
    // Pressed directly and not through `press`, which would wait for a closing message; here the
    // overlay going down marks the end.
    result.current[button]();
    app.alerts()[0]?.buttonList?.[0]?.onPress?.();
    await vi.waitFor(() => expect(app.actions.at(-1)).toEqual(setIsLoading(false)));
    const left = async () => (await files.list("/documents")).filter(({ name }) => name.startsWith("Backup"));
    // Waited for, as the clean-up may end after the overlay is down.
    await vi.waitFor(async () => expect(await left()).toEqual([]));
    await expectChats("now");
    expect(recorded()).toEqual(previous);
  });

  it("makes no backup while the settings cannot be had", async () => {
    // One failure for the opening and one for the press; the single upload counted below is that
    // of the set-up.
    for (const _ of [1, 2]) await app.server.control.failNextWithStatus("getSetting", 500);
    expect(await (await openScreen()).press("pressBackup")).toBe(BACKUP_FAILED);
    expect(await app.server.control.requests("upload")).toHaveLength(1);
  });

  it("asks before replacing it on a phone that had not heard of it", async () => {
    const previous = recorded();
    // With no cached name and a failed lookup the screen knows of no backup; the press looks again
    // and finds it.
    await storeAsyncStorageData("backupFileName", "");
    await app.server.control.failNextWithStatus("getSetting", 500);
    const { result } = await openScreen();
    expect(result.current.lastBackup).toBeUndefined();
    result.current.pressBackup();
    const question = await vi.waitUntil(() => app.alerts()[0]);
    expect(question.message).toMatch("Previous backup file found.");
    expect(recorded()).toEqual(previous);

    question.buttonList?.[0]?.onPress?.();
    await vi.waitFor(() => expect(app.alerts().at(-1)?.message).toBe("Backup is successful!"));
  });

  it("restores one that was made without a password", async () => {
    vi.spyOn(zip, "pack").mockImplementation((folder, path) => pack(folder, path, ""));
    await (await openScreen()).press("pressBackup");
    // The run recorded a date as usual; it is blanked to match the zip, which was packed without a
    // password.
    Object.assign(recorded() ?? {}, { backupUserDate: "" });
    await setChats("later");
    expect(await (await openScreen()).press("pressRestore")).toMatch("Restoring is completed");
    await expectChats("now");
  });

  it("shows the cached backup offline, and starts nothing", async () => {
    AppSession.getInstance().setInternetIsOffline(true);
    const { result } = renderHook(useBackup);
    await vi.waitFor(() =>
      expect(result.current.lastBackup?.backupFileName).toBe(recorded()?.backupFileName),
    );
    result.current.pressRestore();
    expect(app.alerts().at(-1)?.message).toBe("Please check your internet connection");
  });

  /** Puts a file in the place of a part of the backup. */
  async function damage(part: string) {
    // Removed first, as a part can be a folder, and a file is to take its place.
    await files.remove(`/documents/BackupDB/${part}`);
    await files.writeText(`/documents/BackupDB/${part}`, "damaged");
    const unpacked = files.temporaryPath("unpacked");
    await files.copy("/documents/BackupDB", unpacked);
    vi.spyOn(zip, "unpack").mockImplementation((_, folder) => files.copy(unpacked, folder));
  }

  // A file where the media folder belongs is passed over: the restore still completes, and the
  // picture on the phone stays.
  it("takes no file for the media", async () => {
    await damage("Chat");
    expect(await (await openScreen()).press("pressRestore")).toMatch("Restoring is completed");
    expect(await files.readText(PICTURE)).toBe("now");
  });

  // Changing the recorded date is enough for a wrong password, because the date is part of what
  // the password is built from.
  it.each<[string, () => unknown]>([
    [
      "a wrong password",
      () => Object.assign(recorded() ?? {}, { backupUserDate: "2020-01-01T00:00:00.000Z" }),
    ],
    ["a date that makes no password", () => Object.assign(recorded() ?? {}, { backupUserDate: "today" })],
    ["a body that is no zip", () => app.server.control.answerNext("download", { response: "99999" })],
    ["a failed download", () => app.server.control.failNextWithStatus("download", 500)],
    ["a damaged database", () => damage("Chat.sqlite")],
  ])("%s leaves the chats untouched", async (_, breakStep) => {
    // Done before the opening, so that the changed record is what the screen fetches.
    await breakStep();
    expect(await (await openScreen()).press("pressRestore")).toBe(RESTORE_FAILED);
    await expectChats("now");
  });
});
