/*
 * Checks when the native transport destroys its socket, using an event emitter in the socket's
 * place. Its `pending` stays true, and its `destroy` merely counts calls.
 */
import { EventEmitter } from "node:events";
import { expect, test, vi } from "vitest";

const socket = Object.assign(new EventEmitter(), { pending: true, destroy: vi.fn() });
vi.mock("react-native-tcp-socket", () => ({ default: { createConnection: () => socket } }));

test("the phone's socket is not destroyed before its attempt to connect has ended", async () => {
  // By its full name, or the Node form would be taken.
  const { openTransport } = await vi.importActual<typeof import("./transport")>("./transport.ts");
  // `close` finds the socket pending and just waits for "connect", which the test then emits by
  // hand.
  openTransport("chat.example", 1, { opened() {}, received() {}, ended() {} }, 1000).close();
  expect(socket.destroy).not.toHaveBeenCalled();
  socket.emit("connect");
  expect(socket.destroy).toHaveBeenCalledOnce();
});
