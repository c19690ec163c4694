/*
 * Runs the page commands end to end: a simulated hosted page sends messages through the bridge,
 * and the tests compare its answers and the effects on a simulated phone, server and storage. Each
 * test starts signed in, with an authorised page, no calendar events and reset permissions. Links
 * are recorded instead of opened, so tests can check what would have left the app.
 */
import { createHmac } from "node:crypto";
import { beforeEach, describe, expect, it, vi } from "vitest";
import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";
import { getDeviceUniqueId } from "@/core/deviceFacts";
import { settings } from "@/core/settings";
import { getAsyncStorageData } from "@/core/storage";
import { retrieveToken } from "@/core/user/tokens";
import { NavigationService } from "@/navigation/NavigationService";
import { setDevice } from "@/platform/device";
import { linking } from "@/platform/linking";
import { setNetwork } from "@/platform/network";
import { phone } from "@/platform/standIn/phone.web";
import { setIsLoading } from "@/store/actions/overlays";
import type { WebAppHost } from "@/webapps/host/WebAppHost";
import { launchEZuna } from "@/webapps/partner/launchEZuna";
import { DEMO } from "../../../devserver/members/demoMembers";
import { hostedPage } from "../../../test/hostedPage";
import { setUpApp } from "../../../test/setUpApp";
import { WebAppInterface } from "./commandIds";
import { findCommand } from "./commandTable";

const app = setUpApp();
/**
 * Quotes, a backslash, a line break, U+2028 and a closing script tag would each break an answer
 * that was pasted into script text without proper escaping.
 */
const AWKWARD = 'A "b" \\ c\n\u2028</script>';
let host: WebAppHost;
let page: ReturnType<typeof hostedPage>;
let opened: string[];

/**
 * An answer is a pair of id and value, and this keeps the value. It is undefined when no answer
 * comes.
 */
const answerTo = async (message: string | object) => (await page.ask(message))?.[1];

beforeEach(async () => {
  vi.restoreAllMocks();
  opened = [];
  // push returns the new length, which is above 0, so the mock records every link and then reports
  // success for web addresses only. Custom schemes therefore look as if no app could open them.
  vi.spyOn(linking, "openUrl").mockImplementation(
    async (url) => opened.push(url) > 0 && url.startsWith("http"),
  );
  phone.permissions.set({});
  phone.calendarEvents.set([]);
  await app.signIn(DEMO.amira);
  await retrieveToken();
  host = { currentCommunityId: 7, currentCommunityTitle: AWKWARD };
  page = hostedPage(`${app.server.origin}/apps/console`, host);
  await page.authorise();
});

it("has every command in exactly one form, and none for a malformed message", () => {
  // Counts how many of the two forms find a command: 1 is right, 0 means none, and 2 would mean
  // that both are taken. The ids listed below are the exceptions.
  const forms = (id: string) => [id, JSON.stringify({ id })].filter(findCommand).length;
  // The bridge takes "103" itself.
  expect(Object.values(WebAppInterface).filter((id) => forms(id) !== 1)).toEqual(["18", "19", "103", "999"]);
  // These cover broken JSON, JSON that isn't an object, a name inherited by plain objects, a stray
  // space, and an id given as a number instead of a text.
  expect(["", "null", "[]", "{", "constructor", " 1", '{"id":29}', '"1"'].filter(findCommand)).toEqual([]);
});

it("answers exactly", async () => {
  host.extraData = { postId: 5, postTitle: "Swap", webUrl: "https://a.test", mediaImage: ["a.jpg"] };
  phone.permissions.set({ microphone: "denied" });
  phone.position.set({ latitude: 3.5, longitude: 101 });
  // Each row holds the message, then the id and value expected back. Ids 22 and 49 come back as
  // numbers because those commands answer raw; the others come back as texts.
  const table: [message: string | object, id: string | number, value: unknown][] = [
    ["2", "2", DEMO.amira],
    ["11", "11", "3.5|101"],
    ["13", "13", "1"],
    ["20", "20", "2.1.5"],
    ["21", "21", "38"],
    [{ id: "22" }, 22, { data: "", status: "0" }],
    ["23", "23", "7"],
    ["24", "24", ""],
    ["46", "46", "5"],
    ["48", "48", "0"],
    [
      "49",
      49,
      {
        CommunityId: 7,
        PostTitle: "Swap",
        PostId: 5,
        PostDesc: "",
        PostContentFlag: "N",
        ExternalURL: "https://a.test",
        PostType: 5,
      },
    ],
    ["72", "72", "1"],
    ["73", "73", "0"],
    ["90", "90", ""],
    ["95", "95", AppSession.getInstance().token],
    [{ id: "96", data: "javascript:alert(1)" }, "96", "0"],
    [{ id: "96", data: "https://a.test" }, "96", "1"],
    ["107", "107", AWKWARD],
  ];
  // The messages go one at a time, so each answer belongs to the row being checked.
  for (const [message, ...answer] of table) expect(await page.ask(message)).toEqual(answer);
});

it("gives a post's further text encoded, and nothing on a failure", async () => {
  // The two prepared replies are used up in order: the first request gets the post, the second the
  // status 500, which must end in an empty text and not in silence.
  await app.server.control.answerNext("listCommunityPost", { listCmntPosts: [{ additionalText: "a & b" }] });
  await app.server.control.failNextWithStatus("listCommunityPost", 500);
  expect([await answerTo("50"), await answerTo("50")]).toEqual(["a%20%26%20b", ""]);
});

it("signs a hash that matches the time handed out with it", async () => {
  // Nothing has been signed yet, so the member's details must not carry a hash.
  expect(await answerTo("88")).not.toHaveProperty("Hash");
  // The hash has to be asked for first, because signing is what stores the time that the second
  // command reads.
  const [Hash, HashDateTime] = [await answerTo("89"), await answerTo("90")];
  const DeviceID = await getDeviceUniqueId();
  // The hash is computed again with Node's own crypto, with the device id both at the end of the
  // key and inside the signed text, to prove that hash and time fit together.
  const signed = createHmac("sha256", settings.pageHashKey + DeviceID).update(
    `${DEMO.amira}${DeviceID}${HashDateTime}`,
  );
  expect(Hash).toBe(signed.digest("hex").toUpperCase());
  expect(await answerTo("88")).toMatchObject({ DeviceID, Hash, HashDateTime });
});

it("points to the settings after a refusal on iOS only", async () => {
  phone.permissions.set({ camera: "blocked" });
  expect(await answerTo("75")).toBe("0");
  setDevice({ os: "ios" });
  expect(await answerTo("75")).toBe("0");
  // Both requests were refused, yet the list must hold exactly one alert, the one that followed
  // the switch to iOS.
  expect(app.alerts()).toMatchObject([{ message: expect.stringContaining("disabled Camera access") }]);
});

describe("the calendar", () => {
  const startDate = "2030-05-01T08:00:00.000Z";

  it("takes a repeating event with its reminder", async () => {
    const recurrenceRule = { frequency: "weekly", occurrence: 3 };
    const id = await answerTo({ id: "62", data: { title: "Dig", startDate, alarm: 15, recurrenceRule } });
    // No end was named, so the event ends at its start, and the reminder of 15 minutes is stored
    // as a list.
    expect(phone.calendarEvents.get()).toMatchObject([
      {
        id,
        calendarId: "zarnel Calendar",
        endDate: startDate,
        alarmMinutes: [15],
        recurrence: recurrenceRule,
      },
    ]);
  });

  it("keeps what an update does not name", async () => {
    const recurrenceRule = { frequency: "weekly" };
    const data = { title: "Dig", description: "Bring gloves", startDate, alarm: 15, recurrenceRule };
    const id = await answerTo({ id: "62", data });
    const later = "2030-05-02T08:00:00.000Z";
    // Only the start is named, so title, notes, reminder and repetition must survive the update.
    expect(await answerTo({ id: "63", data: { id, startDate: later } })).toBe("1");
    expect(phone.calendarEvents.get()).toMatchObject([
      {
        title: "Dig",
        notes: "Bring gloves",
        startDate: later,
        alarmMinutes: [15],
        recurrence: recurrenceRule,
      },
    ]);
  });

  it("leaves the member's other events alone", async () => {
    const dentist = { id: "d", calendarId: "Private", title: "Dentist", startDate, endDate: startDate };
    phone.calendarEvents.set([dentist]);
    // The event exists but lies in another calendar, so removing it answers "0", just as for a
    // missing one.
    expect(await answerTo({ id: "61", data: { id: "d" } })).toBe("0");
    // Updating the same foreign id adds a new event to the app's calendar. The comparison also
    // fixes the number of events, so the dentist's must still be there beside it.
    const id = await answerTo({ id: "60", data: { id: "d", title: "Dig", startDate } });
    expect(phone.calendarEvents.get()).toMatchObject([dentist, { id, title: "Dig" }]);
  });

  it("answers each command's failure when access is refused", async () => {
    // Blocking write access alone is enough to fail all three commands, each with its own failure
    // text.
    phone.permissions.set({ calendarWrite: "blocked" });
    const ask = (id: string) => answerTo({ id, data: { startDate } });
    expect([await ask("59"), await ask("60"), await ask("61")]).toEqual(["", "0", "0"]);
  });
});

describe("attendance", () => {
  it("answers the first code only, and opens a web address outside the app", async () => {
    const goBack = vi.spyOn(NavigationService, "goBack").mockImplementation(() => {});
    page.send("12");
    // The scanner starts some time after the message, and a code finished before that would have
    // no scan to end.
    await expect.poll(page.bridge.scanner.running.get).toBeDefined();
    for (const text of ["a.test/x", "later"]) page.bridge.scanner.finish(text, "camera");
    expect(page.answers).toEqual([[12, "a.test/x"]]);
    await vi.waitFor(() => expect(goBack).toHaveBeenCalledOnce());
    expect(opened).toEqual(["http://a.test/x"]);
  });

  it("applies changes that arrive together in their order", async () => {
    // Traced in order: type 3 gets "a", type 5 gets "x", type 3 grows to "a|b", command 15 drops
    // type 5, and the last message starts it again with "y". A lost or swapped change would show
    // in the stored list.
    for (const [id, type, data] of [
      ["14", "3", "a"],
      ["14", "5", "x"],
      ["14", "3", "b"],
      ["15", "5"],
      ["14", "5", "y"],
    ])
      page.send({ id, type, data });
    await expect
      .poll(() => getAsyncStorageData(Constant.QR_ATTENDANCE_OFFLINE_DATA))
      .toEqual([
        { type: 3, data: "a|b", status: "" },
        { type: 5, data: "y", status: "" },
      ]);
  });

  it("still prompts after a prompt that was never answered", () => {
    // Three parts become title, message and button, and a fourth is ignored. With only two parts
    // the whole text is the message, under a default title and button. The second prompt is sent
    // while the first is still open.
    for (const data of ["Saved|For later|Fine|extra", "One|Two"]) page.send({ id: "16", data });
    expect(app.alerts()).toMatchObject([
      { title: "Saved", message: "For later", buttonList: [{ text: "Fine" }] },
      { title: "Info", message: "One|Two", buttonList: [{ text: "OK" }] },
    ]);
  });
});

describe("the partner app", () => {
  // Each row prepares one failure before the page asks, so the launch breaks at a different step.
  it.each([
    ["the address lookup fails", () => app.server.control.failNextWithStatus("PublicIp", 500)],
    ["the server refuses", () => app.server.control.failNext("generateSSOToken", "No.")],
    ["the call breaks off", () => app.server.control.dropNext("generateSSOToken")],
    ["the phone is offline", () => setNetwork("none")],
  ])("is not launched, and the overlay goes, when %s", async (_, fail) => {
    await fail();
    page.send("56");
    await expect.poll(() => app.actions).toContainEqual(setIsLoading(false));
    // One more round trip gives a late launch the chance to show up before the list of links is
    // checked.
    await page.ask("20");
    expect(opened).toEqual([]);
  });

  it("gets values that cannot add parameters, and is offered from either store", async () => {
    // The user name contains the token's own placeholder, and the token contains "$&", which a
    // plain string replacement would expand. Both must arrive literally, with & as %26 and # as
    // %23.
    await launchEZuna("a+b&x={ssotoken}@c.test", "$&#=", "p2ptransfer");
    // The mock reports that the partner link failed to open, which brings up the offer. Its second
    // button tries one store and, as that fails too, the other.
    await app.alerts()[0]?.buttonList[1]?.onPress?.();
    expect(opened).toEqual([
      "eZUNA://login?systype=ZR&username=a+b%26x={ssotoken}@c.test&ssotoken=$%26%23=&moduleid=p2ptransfer",
      "market://details?id=com.xqv.brisclient",
      "appmarket://details?id=com.xqv.brisclient",
    ]);
  });
});
