/*
 * Drives the chat connection against a demo server, then compares the packets that reached it with
 * the session's queue, its socket state and the events raised. `chat.sent(type)` gives the packets
 * sent with that `ProtocolType`, counted over all connections of a test, so a second handshake
 * (type 2) proves a reconnect. Fake timers stand in where a test needs many seconds to pass.
 */
import { expect, test, vi } from "vitest";
import { processGPSPermissionData } from "@/chat/engine/locationReports";
import { sendChatbotTextMessage, sendPrivateChatTextMessage } from "@/chat/engine/outbound/senders";
import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";
import { delay } from "@/core/delay";
import { files } from "@/platform/files";
import { phone } from "@/platform/standIn/phone.web";
import { tcpSocket } from "@/platform/tcpSocket";
import { DEMO } from "../../../../devserver/members/demoMembers";
import { aMessage } from "../../../../test/chatRecords";
import { recordEvents } from "../../../../test/recordEvents";
import { eventually, setUpChat } from "../../../../test/setUpChat";
import { closeSocketConnection, setupZarnelSocketFromPreLogin } from "./connection";
import { sendObjectToSocket } from "./sendQueue";

/**
 * An hour, far longer than a test runs, so that a test decides itself when a heartbeat arrives.
 */
const chat = setUpChat({ heartbeatMs: 3_600_000 });
const session = AppSession.getInstance();
const send = (id: string) => sendPrivateChatTextMessage(aMessage(id, DEMO.ben));
const sentIds = () => chat.sent(22).map((packet) => packet.MessageID);
/**
 * A line without a message id is listed by its type.
 */
const queued = () => session.socketTaskList.map((line) => line.messageId ?? line.type);

test("two set-up calls make one connection, which writes what waited once and in order", async () => {
  const connect = vi.spyOn(tcpSocket, "connect");
  send("before");
  setupZarnelSocketFromPreLogin();
  send("opening");
  // The second set-up call finds a client that is already opening and leaves it alone.
  await chat.connect();
  send("after");
  await eventually(() => expect(queued()).toEqual([]));
  expect(sentIds()).toEqual(["before", "opening", "after"]);
  expect(connect).toHaveBeenCalledOnce();
  expect(chat.sent(2)).toMatchObject([
    { UserID: DEMO.amira, AppName: "zarnel", InitialConnection: "Y", SkipWelcome: "N" },
  ]);
});

test("after three sends, one answer and a lost connection, the other two go out again in order", async () => {
  await chat.connect();
  // Packets withheld still count as sent, but they get no answer, so their lines stay in the
  // queue.
  await chat.server.control.withholdPackets([22]);
  // The repeated "a" is written again but adds no second line: the queue holds a, b, c, and the
  // answer to "b" leaves a, c.
  for (const id of ["a", "b", "c", "a"]) send(id);
  await eventually(() => expect(sentIds()).toHaveLength(4));
  await chat.server.control.withholdPackets([]);
  chat.receive({ ProtocolType: 22, Status: 1, MessageID: "b" });
  await eventually(() => expect(queued()).toEqual(["a", "c"]));

  chat.server.chat.cut();
  await eventually(() => expect(queued()).toEqual([]));
  // The first four ids went out over the lost connection; what follows them was sent after the
  // reconnect.
  expect(sentIds().slice(4)).toEqual(["a", "c"]);
  expect(chat.sent(2).at(-1)?.InitialConnection).toBe("N");
});

test("a server that has gone silent is replaced by a new connection", async () => {
  // `setTimeout` stays real, so the 500 ms before a reconnect pass by themselves while the test
  // moves the heartbeat check's clock.
  vi.useFakeTimers({ toFake: ["setInterval", "clearInterval", "performance"] });
  await chat.connect();
  chat.receive({ ProtocolType: 1 });
  // One heartbeat follows the connect notice, the other replies to the server's.
  await eventually(() => expect(chat.sent(1)).toHaveLength(2));
  // A silence of 15 s is still tolerated; the next step brings it to 45 s, which is not.
  vi.advanceTimersByTime(15_000);
  expect(session.socketIsConnected).toBe(true);
  vi.advanceTimersByTime(30_000);
  expect(session.socketIsConnected).toBe(false);
  await eventually(() => expect(chat.sent(2)).toHaveLength(2));
});

test("a connection gets its whole 45 seconds to come about", async () => {
  vi.useFakeTimers({ toFake: ["setInterval", "clearInterval", "performance"] });
  // Taken before the spy replaces it, so that the mock can still open a real connection.
  const { connect } = tcpSocket;
  const answered = vi.fn();
  // The spy gets `onConnect` in place of the client, which therefore sees a connection still being
  // opened. No connect notice arrives, so nothing starts the heartbeat check, and after 44 s the
  // client must still be waiting.
  vi.spyOn(tcpSocket, "connect").mockImplementationOnce((options) =>
    connect({ ...options, onConnect: answered }),
  );
  setupZarnelSocketFromPreLogin();
  await eventually(() => expect(answered).toHaveBeenCalled());
  vi.advanceTimersByTime(44_000);
  expect(session.socketClient?.isClosed).toBe(false);
});

test("a server that accepts a connection and says nothing is given up", async () => {
  vi.useFakeTimers({ toFake: ["setInterval", "clearInterval", "performance"] });
  await chat.server.control.ignorePackets([2]);
  setupZarnelSocketFromPreLogin();
  // The connect notice alone sets this; the handshake has had no reply yet.
  await eventually(() => expect(session.socketIsConnected).toBe(true));
  // Kept here, because the reconnect puts another client into the session.
  const first = session.socketClient;
  vi.advanceTimersByTime(45_000);
  await eventually(() => expect(first?.isClosed).toBe(true));
  // Lifted so that the successor's handshake is answered; otherwise it would never be accepted.
  await chat.server.control.ignorePackets([]);
  await eventually(() => expect(session.socketClient?.isAccepted).toBe(true));
});

test("a forced close stops even a pending reconnect, and does not block later ones", async () => {
  await chat.connect();
  chat.server.chat.cut();
  await eventually(() => expect(session.socketIsConnected).toBe(false));
  // The client has closed already, so this call has only to mark the stop and cancel the reconnect
  // timer.
  closeSocketConnection();
  // Longer than the 500 ms reconnect delay, so a timer left running would have produced a second
  // handshake by now.
  await delay(700);
  expect(chat.sent(2)).toHaveLength(1);

  await chat.connect();
  closeSocketConnection();
  // Recording starts after the forced close, whose own errors would otherwise be counted.
  const errors = recordEvents("SOCKET_HIT_ERROR");
  await chat.connect();
  expect(errors).toEqual([]);
  chat.server.chat.cut();
  // Three handshakes come from the `connect` calls and the fourth from the reconnect after the
  // cut.
  await eventually(() => expect(chat.sent(2)).toHaveLength(4));
});

test("the reply timer runs out 45 s after the latest write, also while the handshake is awaited", async () => {
  const timeouts = recordEvents("SOCKET_DATA_HIT_TIMEOUT");
  await chat.server.control.withholdPackets([2]);
  setupZarnelSocketFromPreLogin();
  await eventually(() => expect(session.socketIsConnected).toBe(true));
  vi.useFakeTimers();
  send("a");
  vi.advanceTimersByTime(10_000);
  send("b");
  // The second send starts the 45 s anew. This is 54.999 s after "a", whose own timer would have
  // run out at 45 s.
  vi.advanceTimersByTime(44_999);
  expect(timeouts).toEqual([]);
  vi.advanceTimersByTime(1);
  expect(timeouts).toEqual(["Timeout"]);
});

test("echoes, screen requests, overlays and refusals each go their own way", async () => {
  const [errors, overlays] = [
    recordEvents("SOCKET_HIT_ERROR"),
    recordEvents("ON_RECEIVE_TRANSPARENT_WEBVIEW_GENERAL"),
  ];
  const echo = { ProtocolType: 0, Message: "ping 🌶️", Width: "7" };
  await chat.connect();
  await chat.server.control.setChatWrites("split");
  chat.receive(
    echo,
    { Status: 1 },
    { ProtocolType: 10, responseCode: 1 },
    { ProtocolType: 24, Width: "250" },
    { ProtocolType: 25 },
  );
  // The server refuses this request, and the refusal arrives as the second error, with status 2.
  sendObjectToSocket({ ProtocolType: 13, CommunityID: 999 });
  await eventually(() => expect(chat.sent(25)).toEqual([{ ScreenName: "", ProtocolType: 25 }]));
  // The echo is built from the raw line, so its `Width` is still the text "7", whereas the
  // overlay's "250" has become a number.
  expect(chat.sent(0)).toEqual([echo]);
  expect(chat.sent(33)).toEqual([]);
  expect(overlays).toMatchObject([{ Width: 250 }]);
  expect(errors).toMatchObject([{ Status: 1 }, { ProtocolType: 13, Status: 2 }]);
});

test("agreeing to the location question starts reports, which do not pile up in the queue", async () => {
  phone.position.set({ latitude: 3.1, longitude: 101.6 });
  chat.server.state.locationAskedOf = [DEMO.amira];
  await chat.connect();
  await processGPSPermissionData();
  const [question] = chat.alerts();
  expect(question?.message).toContain("?\nIt helps");

  // Faked only once the question is there, so that the interval between reports, started by
  // agreeing, runs on the test's clock.
  vi.useFakeTimers({ toFake: ["setInterval", "clearInterval"] });
  question?.buttonList?.[0]?.onPress?.();
  await eventually(() =>
    expect(chat.sent(102)).toEqual([{ Latitude: 3.1, Longitude: 101.6, ProtocolType: 102 }]),
  );
  // Without a position a report still goes out, with zeros for both coordinates.
  phone.position.set(null);
  vi.advanceTimersByTime(60_000);
  await eventually(() => expect(chat.sent(102)[1]).toMatchObject({ Latitude: 0, Longitude: 0 }));
  expect(queued()).toEqual([]);
});

test("the debug log holds neither the session id, the chat key nor a message's text", async () => {
  // Must come before connecting, so that the handshake is logged as well.
  session.setEnableDebugLog(true);
  await chat.connect();
  sendChatbotTextMessage(aMessage("a", "CBot1.chatbot", { message: "my secret" }));
  const log = await eventually(async () => {
    const text = (
      await Promise.all((await files.list("/documents/Log")).map(({ path }) => files.readText(path)))
    ).join();
    // Waits until the message's packet is in the log, since an empty log would pass the checks for
    // secrets without proving anything.
    expect(text).toContain('"ProtocolType":33');
    return text;
  });
  // Shows that the handshake was logged, so the session id's absence means it was left out.
  expect(log).toContain("InitialConnection");
  for (const secret of [session.sessionId, Constant.TRIPLE_DES_KEY, "my secret", "learnt"])
    expect(log).not.toContain(secret);
});
