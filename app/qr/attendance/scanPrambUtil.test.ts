/*
 * Tests attendance scans from the scanned text to the record on a test server. Scans that cannot
 * go wait in a stored queue, replays send them again, and local notifications remind of them
 * meanwhile. The last group ends sessions at awkward moments and checks that scans stay with the
 * member who made them. The tests steer the session, clock, phone and server, so the order of
 * steps within each matters.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";
import { registerHandlers } from "@/core/handlers";
import { resetCache } from "@/core/logout";
import { getAsyncStorageData } from "@/core/storage";
import { retrieveToken } from "@/core/user/tokens";
import { apiClient } from "@/core/webService/apiClient";
import { localNotifications } from "@/platform/localNotifications";
import { location } from "@/platform/location";
import { phone } from "@/platform/standIn/phone.web";
import { DEMO } from "../../../devserver/members/demoMembers";
import { encipheredCode } from "../../../devserver/qr/sampleCodes";
import { setUpApp } from "../../../test/setUpApp";
import { forgetOwnScans, processQROfflineData } from "./offlineCalls";
import { processScanPrambQRData } from "./scanPrambUtil";

const app = setUpApp();
const session = AppSession.getInstance();
const invalidAction = vi.fn();
const TIME = "2026-03-04 01:05:09";
const SENT = "Your offline record is sent !";

const scan = (scanned: string) => processScanPrambQRData({ scanned, invalidAction });
const queue = () => getAsyncStorageData(Constant.SCAN_PRAMB_OFFLINE_CALLS);
const records = () => app.server.state.attendance.map(({ record }) => record);
const reminders = () => phone.scheduledNotifications.map(({ seconds }) => seconds);
const alerts = () => app.alerts().map(({ message }) => message);
/**
 * Waits until the server has logged that many QR requests, which shows that a call has left the
 * phone even when its answer is held back.
 */
const callsArrive = (count: number) =>
  vi.waitFor(async () => expect(await app.server.control.requests("QR")).toHaveLength(count));

/**
 * The connection comes back only after all the scans have ended, so none of them is sent.
 */
async function scanOffline(...codes: string[]) {
  session.setInternetIsOffline(true);
  const results = await Promise.all(codes.map(scan));
  session.setInternetIsOffline(false);
  return results;
}

beforeEach(async () => {
  await app.signIn(DEMO.attendance);
  await retrieveToken();
  await localNotifications.cancelAll();
  invalidAction.mockClear();
  // Only the date is fixed; timeouts still run, as the pause in the first test needs. Month 2 is
  // March, and hour 13 appears as 01 in TIME.
  vi.setSystemTime(new Date(2026, 2, 4, 13, 5, 9));
});

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

describe("a scan", () => {
  it.each([
    ["AB", "AB", 0],
    ["lqr gate", "lqr gate", 1],
    ["begin:vcard", "begin:vcard", 1],
    ["E01 no cipher text", undefined, 1],
    [encipheredCode("Q01", "two", "parts"), undefined, 1],
  ])("sends nothing for the unusable text %#", async (text, result, complaints) => {
    expect(await scan(text)).toBe(result);
    expect(invalidAction).not.toHaveBeenCalled();
    // The complaint comes after the result, so it is first absent and then counted after a short
    // pause.
    await new Promise((resolve) => setTimeout(resolve, 5));
    expect(invalidAction).toHaveBeenCalledTimes(complaints);
    expect(await app.server.control.requests("QR")).toEqual([]);
  });

  it("sends a plain code in clear and gives the server's answer", async () => {
    const get = vi.spyOn(apiClient, "get");
    expect(await scan("LQRGate $&")).toBe(`Attendance recorded: Gate $&\n${TIME}`);
    expect(get.mock.lastCall?.[0]).toBe(
      `${app.server.origin}/QR?type=LQR&uid=aziz%40example.com&token=${session.token}` +
        "&data=LQRGate%20%24%26%3A*%3A0%3A*%3A2026-03-04%2001%3A05%3A09",
    );
  });

  // The position is recorded only when the flag is 1 and the permission is granted; otherwise both
  // coordinates are 0. The ampersand in the type has to arrive as text and not start another uid
  // parameter.
  it.each([
    ["E01", "0", "granted", "0:*:0"],
    ["Q01", "1", "granted", "3.25:*:-101.5"],
    ["E01", "1", "denied", "0:*:0"],
  ] as const)("enciphers %s with flag %s and the location %s", async (kind, flag, location, position) => {
    phone.position.set({ latitude: 3.25, longitude: -101.5 });
    phone.permissions.set({ location });
    await scan(encipheredCode(kind, "Hall", flag, "IN&uid=x", "more"));
    const record = `Hall:*:${flag}:*:IN&uid=x:*:more:*:${position}:*:0:*:${TIME}`;
    expect(app.server.state.attendance).toEqual([{ email: DEMO.attendance, type: "IN&uid=x", record }]);
  });

  // The clock stands still, so the two LQRa scans make the same record and are queued once. The
  // enciphered code is queued twice, because its record differs between offline and online, which
  // makes 3. The default hour between reminders gives 3600, 7200 and 10800 seconds.
  it("queues a call that cannot go, once, and falls back on a text of its own", async () => {
    const code = encipheredCode("E01", "Hall", "0", "IN");
    expect(await scanOffline("LQRa", "LQRa", code)).toEqual(["LQRa", "LQRa", "Hall:*:0:*:IN"]);
    await app.server.control.failNextWithStatus("QR", 500);
    expect(await scan(code)).toBe(`Hall:*:0:*:IN:*:0:*:0:*:0:*:${TIME}`);
    expect(await queue()).toHaveLength(3);
    expect(reminders()).toEqual([3600, 7200, 10_800]);
    await callsArrive(1);
  });

  it("refuses a card that is cut short", async () => {
    await scan("BEGIN:VCARD\nN:Half");
    expect(alerts()).toEqual(["Invalid QR Code."]);
    expect(await app.server.control.requests("addBusinessCard")).toEqual([]);
  });
});

describe("a replay", () => {
  // One of the three calls is dropped, so two records arrive and one stays queued. With 600000 ms
  // and a count of 2 the reminders fall at 600 and 1200 seconds, and no alert is shown yet.
  it("keeps only the failures and reminds again, as the profile says", async () => {
    await scanOffline("LQRa", "LQRb", "LQRc");
    const configList = [
      { name: "QRPushScheduler", value: "600000" },
      { name: "QRPushSchedulerCount", value: "2" },
    ];
    session.setUserInfo({ ...session.userInfo, configList });
    await app.server.control.dropNext("QR");
    await processQROfflineData();
    expect([records().length, reminders(), alerts()]).toEqual([2, [600, 1200], []]);

    // Each reminder is a call to the phone.
    session.setUserInfo({
      ...session.userInfo,
      configList: [{ name: "QRPushSchedulerCount", value: "1e4" }],
    });
    // The remaining call is dropped again, so reminders are set anew: 1e4 reads as 10000 and is
    // held to 50.
    await app.server.control.dropNext("QR");
    await processQROfflineData();
    expect(reminders()).toHaveLength(50);

    await processQROfflineData();
    expect(records().sort()).toEqual(["a", "b", "c"].map((name) => `LQR${name}:*:1:*:${TIME}`));
    expect([await queue(), reminders(), alerts()]).toEqual([[], [], [SENT]]);
  });

  it("only reminds while offline, and sends once for two triggers", async () => {
    await scanOffline("LQRa");
    await localNotifications.cancelAll();
    session.setInternetIsOffline(true);
    await processQROfflineData();
    expect([records(), reminders().length]).toEqual([[], 3]);

    session.setInternetIsOffline(false);
    // The second replay takes its turn after the first, finds nothing left to send and ends
    // without an alert.
    await Promise.all([processQROfflineData(), processQROfflineData()]);
    expect([records().length, alerts()]).toEqual([1, [SENT]]);
  });

  // The queue is read again when the sent call is removed, so LQRb, added while the replay waited,
  // survives. Its presence also keeps the alert from being shown.
  it("leaves what a scan did meanwhile", async () => {
    await scanOffline("LQRa");
    await app.server.control.hold("QR");
    const replay = processQROfflineData();
    await callsArrive(1);
    await scanOffline("LQRb");
    await app.server.control.release("QR");
    await replay;
    expect([await queue(), alerts()]).toMatchObject([[{ data: expect.stringMatching(/^LQRb/) }], []]);
  });
});

describe("the end of a session", () => {
  beforeEach(() => registerHandlers({ forgetOwnScans }));

  async function signInAs(email: string) {
    await app.signIn(email);
    await processQROfflineData();
  }
  /** A chosen one takes the member's own scans with it. */
  async function endSession(isChosen: boolean) {
    session.isSigningOut = isChosen;
    await resetCache();
  }

  /** The server refuses the scan once `letFail` is called. */
  async function scanSlowly(code: string) {
    // Both are arranged before the scan, so its call waits at the server and is refused with 401
    // only on release. The test can end the session in between.
    await app.server.control.failNextWithStatus("QR", 401);
    await app.server.control.hold("QR");
    const result = scan(code);
    await callsArrive(1);
    return async function letFail() {
      await app.server.control.release("QR");
      await result;
    };
  }

  // While another member is signed in, the replays find no call with that member's address and
  // send nothing; both scans go once their own member is back.
  it("keeps the scans for their member alone when the session expires", async () => {
    await scanOffline("LQRa");
    const letFail = await scanSlowly("LQRb");
    await endSession(false);
    await signInAs(DEMO.ben);
    await letFail();
    await processQROfflineData();
    expect([records(), alerts()]).toEqual([[], []]);

    await signInAs(DEMO.attendance);
    expect(records().sort()).toEqual([expect.stringMatching(/^LQRa/), expect.stringMatching(/^LQRb/)]);
    expect([await queue(), alerts()]).toEqual([[], [SENT]]);
  });

  it("sends no scan for another member, who signs in while the phone looks for its position", async () => {
    phone.permissions.set({ location: "granted" });
    // The session changes hands inside the position lookup, after the scan has begun and before
    // its call is sent. The call must then stay in the queue.
    vi.spyOn(location, "currentPosition").mockImplementationOnce(async () => {
      await endSession(false);
      await app.signIn(DEMO.ben);
      return null;
    });
    await scan(encipheredCode("E01", "Hall", "1", "IN"));
    expect(await app.server.control.requests("QR")).toEqual([]);
    await signInAs(DEMO.attendance);
    expect(records()).toHaveLength(1);
  });

  // LQRb still waits for its answer at the sign-out, yet it is found, because recordAttendance
  // queues a call before sending it.
  it("takes the scans of a member who signs out along, also one that fails later", async () => {
    await scanOffline("LQRa");
    const letFail = await scanSlowly("LQRb");
    await endSession(true);
    await app.signIn(DEMO.ben);
    await letFail();
    await signInAs(DEMO.attendance);
    expect([await queue(), records(), alerts()]).toEqual([[], [], []]);
  });

  // Only scans with the address of the member who signs out are removed, so LQRb goes and LQRa is
  // sent later.
  it("keeps a member's scans when another signs out", async () => {
    await scanOffline("LQRa");
    await endSession(false);
    await app.signIn(DEMO.ben);
    await scanOffline("LQRb");
    await endSession(true);
    await signInAs(DEMO.attendance);
    expect(records()).toEqual([expect.stringMatching(/^LQRa/)]);
  });
});
