/*
 * Tests the development server through its HTTP ports: operations, uploads and downloads, the
 * controls that disturb calls, and two runs on one data folder. `api` gets a new server before
 * each test, so sessions, orders and uploads do not carry over. The last two tests start further
 * servers and have to close these themselves. Faults and settings are put in place through the
 * control client, and their effect is then judged from ordinary calls.
 */
import { mkdtemp } from "node:fs/promises";
import { createServer, request } from "node:http";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { describe, expect, it, vi } from "vitest";
import { downloadUrl } from "./core/fileRoutes";
import { listen } from "./core/listen";
import { DEMO } from "./members/demoMembers";
import { startDevServer } from "./startDevServer";
import { serverPerTest } from "./testClient";

const api = serverPerTest();

/**
 * Posts a ten-byte file as a form. `changes` replaces single fields, so a refusal case can spoil
 * one and leave the rest valid.
 */
async function upload(origin: string, changes: Record<string, string> = {}, fileName = "note.txt") {
  const form = new FormData();
  const fields = { type: "uploadpart", jid: DEMO.amira, category: "CHAT_BACKUP", ...changes };
  for (const [name, value] of Object.entries(fields)) form.append(name, value);
  form.append("file", new Blob(["0123456789"]), fileName);
  // No Content-Type here: fetch has to write that header itself, with the boundary of the form.
  const headers = { responseType: "json" };
  const url = `${origin}/file_upload/FileUploadServlet`;
  return (await fetch(url, { method: "POST", headers, body: form })).json();
}

describe("operations", () => {
  it.each([
    ["no session", { sessionId: undefined }],
    ["a made-up session", { sessionId: "made-up" }],
    ["another device's hash", { deviceId: "other-device" }],
  ])("answers %s with code 4", async (_, changes) => {
    // Each case spoils one part of a valid call. An undefined `sessionId` is left out of the JSON,
    // and a changed `deviceId` no longer fits the hash, which is still built from the test
    // device's id.
    expect(await api.callAs(DEMO.amira, "getSetting", changes)).toMatchObject({ responseCode: 4 });
  });

  it("names a missing field", async () => {
    const answer = await api.callAs(DEMO.amira, "updateDeviceToken", { os: "Ios" });
    expect(answer).toEqual({ responseCode: 2, responseMessage: 'The field "token" is required.' });
  });

  it("fails an unknown operation, also one of the other family, and logs it", async () => {
    const log = vi.spyOn(console, "error").mockImplementation(() => {});
    // `getSetting` exists after login, so asking for it under preLogin shows that the two families
    // are kept apart.
    expect(await api.preLogin("getSetting")).toMatchObject({ responseCode: 2 });
    expect(await api.server.control.problems()).toEqual(["unknown operation preLogin/getSetting"]);
    expect(log).toHaveBeenCalledOnce();
    log.mockRestore();
  });

  it.each([
    ["malformed JSON", "{oops", 400],
    ["a body that is no object", "null", 400],
    ["an oversized body", JSON.stringify({ padding: "x".repeat(3_000_000) }), 413],
  ])("refuses %s and lives on", async (_, body, status) => {
    // Uses fetch directly, because the `preLogin` helper would wrap the body in a valid envelope.
    const response = await fetch(`${api.server.origin}/chat/api/preLogin/login`, { method: "POST", body });
    expect([response.status, (await response.json()).responseCode]).toEqual([status, 2]);
    expect(await api.preLogin("getValidateVersionNumber")).toMatchObject({ responseCode: 1 });
  });

  it("lets other origins call with credentials, but not use the controls", async () => {
    const preflight = (path: string) =>
      fetch(api.server.origin + path, { method: "OPTIONS", headers: { Origin: "http://other.test" } });
    expect(Object.fromEntries((await preflight("/chat/api/preLogin/login")).headers)).toMatchObject({
      "access-control-allow-origin": "http://other.test",
      "access-control-allow-credentials": "true",
    });
    // Without this header a browser will not let a page of another origin go on with the call.
    expect((await preflight("/dev/control/reset")).headers.has("access-control-allow-origin")).toBe(false);
  });
});

describe("files", () => {
  it("stores equal names apart, and serves them whole or by range", async () => {
    // Both uploads carry the name "note.txt" and run at the same time, so the server has to tell
    // them apart by names of its own.
    const [first, second] = await Promise.all([upload(api.server.origin), upload(api.server.origin)]);
    expect(first).toEqual({ response: "00000", result: expect.stringMatching(/name=[\w-]+\.txt$/) });
    expect(second.result).not.toBe(first.result);
    expect(await (await fetch(first.result)).text()).toBe("0123456789");
    // Both ends of a range are included: bytes 2 to 4 of "0123456789" are "234".
    expect(await (await fetch(first.result, { headers: { Range: "bytes=2-4" } })).text()).toBe("234");
  });

  it.each([
    ["a stranger", { jid: "stranger@example.com" }, "note.txt"],
    ["an unknown category", { category: "OTHER" }, "note.txt"],
    ["a name that climbs", {}, "../note.txt"],
  ])("refuses the upload of %s", async (_, changes, fileName) => {
    const answer = await upload(api.server.origin, changes, fileName);
    expect(answer).toEqual({ response: "99999", data: { responseMsg: expect.any(String) } });
  });

  it.each([
    ["unknown.png", 404],
    ["../state.json", 400],
    ["..%2Fstate.json", 400],
  ])("answers the download of %s with %i", async (name, status) => {
    // A well-formed name that is not stored gives 404, while one that steps out of the folder
    // gives 400.
    expect((await fetch(downloadUrl(api.server.origin, name))).status).toBe(status);
  });
});

describe("controls", () => {
  const checkVersion = () => api.preLogin("getValidateVersionNumber");

  it("spoils one call for each order, in turn", async () => {
    await api.server.control.failNext("getValidateVersionNumber", "Not today.");
    await api.server.control.dropNext("getValidateVersionNumber");
    await api.server.control.setUpgradeOption("Y");

    // The orders are used up one for each call: the first call gets the message, the second loses
    // its connection so that fetch rejects, and the third gets through and shows the upgrade
    // option.
    expect(await checkVersion()).toEqual({ responseCode: 2, responseMessage: "Not today." });
    await expect(checkVersion()).rejects.toThrow();
    expect(await checkVersion()).toMatchObject({ upgradeOption: "Y", prompting: "Prompt" });
  });

  it("holds calls until they are released", async () => {
    const { control } = api.server;
    await control.hold("getValidateVersionNumber");
    const answered = vi.fn();
    const call = checkVersion().then(answered);
    // A held call is journaled on arrival. Waiting for that entry makes sure that the missing
    // answer is due to the hold, and not to a request still on its way.
    await expect.poll(() => control.requests("getValidateVersionNumber")).toHaveLength(1);
    expect(answered).not.toHaveBeenCalled();

    await control.release("getValidateVersionNumber");
    await call;
  });

  it("lets answers come late and overtake each other on a slow network", async () => {
    await api.server.control.setLag(1);
    const order: number[] = [];
    const calls = Array.from({ length: 8 }, (_, call) => checkVersion().then(() => order.push(call)));
    await Promise.all(calls);
    // `order` lists the calls as they finish, so 0 to 7 in sequence would mean that none overtook
    // another. `toSorted` compares as text, which suits single digits; with more than ten calls,
    // 10 would sort before 2.
    expect(order).not.toEqual(order.toSorted());
  });

  it("takes a request that was sent just before its page closed", async () => {
    await api.server.control.setLag(1);
    const address = `${api.server.origin}/chat/api/preLogin/getValidateVersionNumber`;
    const page = request(address, { method: "POST", headers: { "Content-Length": 2 } });
    // The page goes away once its two bytes are handed over, without waiting for an answer.
    // Destroying the request raises an error event, which would fail the run if nothing listened
    // for it.
    page.on("error", () => {}).end("{}", () => page.destroy());
    await expect.poll(() => api.server.control.requests("getValidateVersionNumber")).toHaveLength(1);
  });

  it("serves pages of the size that is asked for", async () => {
    await api.server.control.setPageSize(3);
    const page = await api.callAs(DEMO.amira, "getLandingInfo", { postList: "Y" });
    expect(page.postList.post).toHaveLength(3);
  });

  it("keeps a push until the device that holds the token listens", async () => {
    await api.callAs(DEMO.ben, "updateDeviceToken", { token: "phone", os: "Android" });
    // The same token is registered again, so it passes from Ben to Amira, and Ben's push has no
    // device to go to.
    await api.callAs(DEMO.amira, "updateDeviceToken", { token: "phone", os: "Android" });
    await api.server.control.sendPush(DEMO.ben, { data: { to: "Ben" } });
    await api.server.control.sendPush(DEMO.amira, { data: { to: "Amira" } });

    const { body } = await fetch(`${api.server.origin}/dev/push?token=phone`);
    const reader = body?.pipeThrough(new TextDecoderStream()).getReader();
    let stream = "";
    // Ben's push was sent first, so reading until Amira's arrives gives his the chance to appear
    // if it were delivered here. The stream stays open, so reading to its end is no option.
    while (!stream.includes("Amira")) stream += (await reader?.read())?.value;
    expect(stream).not.toContain("Ben");
  });
});

it("takes the next free port, and finds its state and uploads again in its folder", async () => {
  const dataFolder = await mkdtemp(join(tmpdir(), "devserver-"));
  const taken = Number(new URL(api.server.origin).port);
  // The port of the server already running is the first one tried, so it is sure to be occupied; 0
  // takes any free port.
  const first = await startDevServer({ dataFolder, ports: { web: taken, second: 0, chat: 0 } });
  expect(Number(new URL(first.origin).port)).toBeGreaterThan(taken);
  const sessionId = await first.control.openSession(DEMO.ben);
  // Only the name is kept, since the second run may listen on another port and needs a URL of its
  // own.
  const name = (await upload(first.origin)).result.split("name=")[1];
  await first.close();

  const second = await startDevServer({ dataFolder });
  expect(second.state.sessions).toEqual([{ id: sessionId, email: DEMO.ben }]);
  expect(await (await fetch(downloadUrl(second.origin, name))).text()).toBe("0123456789");
  await second.close();
});

it("hides a sandboxed page's origin from the bundler for the relay script, and for nothing else", async () => {
  // Plays the bundler and answers with the Origin header it received, or "none" if there was none.
  const echo = createServer(({ headers }, answer) => answer.end(headers.origin ?? "none"));
  const bundler = await listen(echo, "localhost", 0);
  const server = await startDevServer({ app: { metroPort: bundler.port } });
  const originSeen = async (path: string) =>
    (await fetch(server.origin + path, { headers: { Origin: "null" } })).text();

  expect(await originSeen("/web-view-relay.js")).toBe("none");
  expect(await originSeen("/index.ts.bundle")).toBe("null");
  await Promise.all([server.close(), bundler.close()]);
});
