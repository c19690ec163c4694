import { afterEach, beforeEach, expect, vi } from "vitest";
import { chatDatabase, dropTables } from "@/chat/database/chatDatabase";
import { resetChatEngine } from "@/chat/engine/signIn";
import { closeSocketConnection, setupZarnelSocketFromPreLogin } from "@/chat/engine/socket/connection";
import { AppSession } from "@/core/AppSession";
import { registerChatHandlers } from "@/core/root/registerChatHandlers";
import { files } from "@/platform/files";
import { phone } from "@/platform/standIn/phone.web";
import { encipherChatText } from "../devserver/core/ciphers";
import type { JsonRecord } from "../devserver/core/Fields";
import { sharedSettings } from "../devserver/core/sharedSettings";
import { DEMO } from "../devserver/members/demoMembers";
import type { DevServerOptions } from "../devserver/startDevServer";
import { connectPeer } from "./connectPeer";
import { setUpApp } from "./setUpApp";

/** Retries a check for long enough to outlast a reconnect on a busy machine. */
export const eventually = <Result>(check: () => Result | Promise<Result>) =>
  vi.waitFor(check, { interval: 10 });

export const enciphered = (text: string) => encipherChatText(text, sharedSettings.chatKey);

/** Makes every insert into the table fail, until the function returned is called. */
export async function breakInsertsInto(table: string) {
  await chatDatabase.run(
    `CREATE TRIGGER broken BEFORE INSERT ON ${table} BEGIN SELECT RAISE(ABORT, 'disk full'); END`,
  );
  return () => chatDatabase.run("DROP TRIGGER broken");
}

/** `setUpApp` with Amira signed in, an empty chat database, and no demo conversation waiting for her. */
export function setUpChat(options?: DevServerOptions) {
  const app = setUpApp(options);
  registerChatHandlers();

  beforeEach(async () => {
    app.server.state.heldPackets = {};
    phone.notifications = [];
    phone.permissions.set({});
    await Promise.all([dropTables(), files.remove("/documents/zarnel"), app.signIn(DEMO.amira)]);
  });

  afterEach(() => {
    closeSocketConnection();
    resetChatEngine();
    AppSession.getInstance().setSocketClient(undefined);
    vi.useRealTimers();
    vi.restoreAllMocks();
    expect(app.server.journal.problems).toEqual([]);
  });

  return Object.assign(app, {
    /** Opens the app's socket and waits for the handshake. */
    async connect() {
      setupZarnelSocketFromPreLogin();
      await eventually(() =>
        expect(AppSession.getInstance().socketClient).toMatchObject({ isAccepted: true, isClosed: false }),
      );
    },

    /** Has the server write these packets to the app as they stand. */
    receive(...packets: JsonRecord[]) {
      for (const packet of packets) app.server.chat.send(DEMO.amira, packet);
    },

    /** The packets of this type that have reached the server from the app. */
    sent: (type: number) =>
      app.server.journal.packets
        .filter(({ packet, email }) => packet.ProtocolType === type && (email ?? DEMO.amira) === DEMO.amira)
        .map(({ packet }) => packet),

    connectAs: (email: string) => connectPeer(app.server, email),
  });
}
