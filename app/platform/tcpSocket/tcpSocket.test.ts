/*
 * Runs `tcpSocket` against a real server on this machine. `listen` starts one that closes with its
 * test, and `connect` records all callbacks in a single list, so that the tests can check their
 * order as well as their number.
 */
import { once } from "node:events";
import { type AddressInfo, createServer, type Socket } from "node:net";
import { expect, onTestFinished, test, vi } from "vitest";
import { tcpSocket } from "@/platform/tcpSocket";

async function listen() {
  // Port 0 lets the system choose a free one, which is read back from the address below.
  const server = createServer({ noDelay: true }).listen(0, "127.0.0.1");
  await once(server, "listening");
  onTestFinished(() => void server.close());
  return { server, port: (server.address() as AddressInfo).port };
}

function connect(port: number) {
  const events: string[] = [];
  const connection = tcpSocket.connect({
    host: "127.0.0.1",
    port,
    timeoutMs: 5000,
    onConnect: () => events.push("connect"),
    onData: (text) => events.push(text),
    onError: () => events.push("error"),
    onClose: () => events.push("close"),
  });
  return { connection, events };
}

test("a character that is cut between two chunks arrives whole", async () => {
  const { server, port } = await listen();
  const { connection, events } = connect(port);
  // Refused while connecting, and not kept for later: the first data that the peer gets is the "é"
  // below.
  expect(connection.write("too early")).toBe(false);
  // Still in the turn that called `connect`, so the event cannot have passed before anyone
  // listens.
  const [peer] = (await once(server, "connection")) as [Socket];
  const bytes = Buffer.from("a😀b");

  // The text is six bytes: one for "a", four for the emoji, one for "b". Three bytes carry "a" and
  // half the emoji, so "a" alone may be reported.
  peer.write(bytes.subarray(0, 3));
  await vi.waitFor(() => expect(events).toEqual(["connect", "a"]));
  connection.write("é");
  expect(String(await once(peer, "data"))).toBe("é");
  peer.end(bytes.subarray(3));

  await vi.waitFor(() => expect(events).toEqual(["connect", "a", "😀b", "close"]));
  expect(connection.write("too late")).toBe(false);
});

test("what was written just before the connection is closed still leaves, in order", async () => {
  const { server, port } = await listen();
  const { connection } = connect(port);
  const [peer] = (await once(server, "connection")) as [Socket];
  let received = "";
  peer.on("data", (data) => {
    received += data;
  });
  await vi.waitFor(() => expect(connection.write("first ")).toBe(true));
  connection.write("second ");
  // Lets the scheduled flush run, so that "last" is all that is unsent when `destroy` has to send
  // it.
  await Promise.resolve();
  connection.write("last");
  connection.destroy();
  await once(peer, "close");
  expect(received).toBe("first second last");
});

test("every ending closes exactly once", async () => {
  const { server, port } = await listen();
  const abandoned = connect(port);
  // Destroyed while still connecting, and twice: one "close" is expected, with neither "connect"
  // nor "error".
  abandoned.connection.destroy();
  abandoned.connection.destroy();
  // With nobody listening any more, the same port refuses the next connection.
  await new Promise((resolve) => server.close(resolve));
  const refused = connect(port);

  await vi.waitFor(() => expect(refused.events).toEqual(["error", "close"]));
  expect(abandoned.events).toEqual(["close"]);
});
