import { vi } from "vitest";
import { ChatGroupTypeValue } from "@/chat/database/schema/enums";
import { checkIsGroupTalkRoomID } from "@/chat/protocol/roomIds";
import { SOCKET_EMIT } from "@/chat/protocol/socketEvents";
import { Constant } from "@/core/Constant";
import type { DevServer } from "../../devserver/startDevServer";
import { aMessage, aRoom } from "../chatRecords";

type App = typeof import("./appInstance");

/** The modules that stand for the phone's storage: all that outlives a process. */
const STORAGE = {
  disk: "@/platform/files/disk.node",
  keyValueStore: "@/platform/keyValueStore",
  secureStore: "@/platform/secureStore",
} as const;

/** Every module of the app anew, over the storage that an earlier process left. One load at a time. */
async function loadApp(earlier?: App): Promise<App> {
  vi.resetModules();
  for (const name of ["disk", "keyValueStore", "secureStore"] as const) {
    if (earlier) vi.doMock(STORAGE[name], () => ({ ...earlier[name] }));
    else vi.doUnmock(STORAGE[name]);
  }
  return import("./appInstance");
}

/** One member's phone, with an engine, a database file and a socket of its own. */
export class Phone {
  /** The ids of the received messages, as its screens were told of them. Restarts add to it. */
  readonly announced: string[] = [];

  private constructor(
    readonly email: string,
    public app: App,
  ) {}

  static async signedIn(server: DevServer, email: string): Promise<Phone> {
    const phone = new Phone(email, await loadApp());
    await phone.app.storeSignIn(server, email);
    await phone.start();
    return phone;
  }

  get isConnected(): boolean {
    const client = this.app.AppSession.getInstance().socketClient;
    return Boolean(client?.isAccepted && !client.isClosed);
  }

  /** Stores and then sends, as the room does. */
  async write(roomId: string, id: string, message: string) {
    const { GROUPTALK, SINGLE } = ChatGroupTypeValue;
    const type = checkIsGroupTalkRoomID(roomId) ? GROUPTALK : SINGLE;
    await this.app.addChatGroupData(aRoom(roomId, type));
    const row = aMessage(id, roomId, { message, senderid: this.email, communityid: "2" });
    if (!(await this.app.createChatContent([row]))) throw new Error(`${this.email} could not store ${id}`);
    this.app.formAndSendMessage({ ...row, type });
  }

  /** Whatever was under way stops where it is: the database is never reached again. */
  kill(): Promise<void> {
    this.app.stopCheckFailedSocketMessage();
    this.app.resetChatEngine();
    this.app.closeSocketConnection();
    return new Promise((closed) => this.app.withDatabaseClosed(() => new Promise(() => closed())));
  }

  async restart() {
    await this.kill();
    this.app = await loadApp(this.app);
    await this.start();
  }

  /** The chat's share of the app's start-up and of the tab host. */
  private async start() {
    const { app } = this;
    app.AppSession.getInstance().setUserInfo(await app.getAsyncStorageData(Constant.ZR_USER_PROFILE_INFO));
    app.registerChatHandlers();
    app.addDatabaseAppStateListener();
    const stopListening = app.eventBus.on(SOCKET_EMIT.SOCKET_CONNECTED, () => {
      stopListening();
      app.performCheckFailedSocketMessage();
    });
    app.eventBus.on(SOCKET_EMIT.DID_RECEIVE_MESSAGE, ({ seqid }) => this.announced.push(seqid));
    app.watchAppState();
    app.performCheckFailedSocketMessage();
  }
}
