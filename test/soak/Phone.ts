import { vi } from "vitest";
import type { ChatContentBean } from "@/chat/database/messages/ChatContentBean";
import {
  ChatGroupTypeValue,
  ChatMessageTypeValue as Kind,
  SocketMessageTypeValue as Wire,
} from "@/chat/database/schema/enums";
import { documentFileName } from "@/chat/protocol/mediaNames";
import { checkIsGroupTalkRoomID, getGroupTalkIDFromSeqId } from "@/chat/protocol/roomIds";
import { SOCKET_EMIT } from "@/chat/protocol/socketEvents";
import { Constant } from "@/core/Constant";
import { ActionTypes } from "@/store/actions/ActionTypes";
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

export const FILE = "plan.txt";

/** One member's phone, with an engine, a database file and a socket of its own. */
export class Phone {
  /** The ids of the received messages, as its screens were told of them. Restarts add to it. */
  readonly announced: string[] = [];
  /** What its member was told by alerts. Restarts add to it. */
  readonly alerts: unknown[] = [];

  private connections = 0;
  /** How many connections there had been when a message was written without one. */
  private readonly writtenOffline = new Map<string, number>();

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
  async write(roomId: string, id: string, message: string, fields: Partial<ChatContentBean> = {}) {
    if (!this.isConnected) this.writtenOffline.set(id, this.connections);
    const { GROUPTALK, SINGLE } = ChatGroupTypeValue;
    const type = checkIsGroupTalkRoomID(roomId) ? GROUPTALK : SINGLE;
    await this.app.addChatGroupData(aRoom(roomId, type));
    const row = aMessage(id, roomId, { message, senderid: this.email, communityid: "2", ...fields });
    if (!(await this.app.createChatContent([row]))) throw new Error(`${this.email} could not store ${id}`);
    this.app.formAndSendMessage({ ...row, type });
  }

  /** Sends a document that holds its message's id. */
  async writeFile(roomId: string, id: string) {
    const fileName = documentFileName(id, FILE);
    await this.app.files.writeText(this.pathOf(roomId, id), id);
    await this.write(roomId, id, FILE, {
      messagetype: Kind.DOCUMENT,
      socketMessageType: Wire.DOCUMENT,
      fileName,
    });
  }

  /** Whether a message that the server has not got cannot be on its way either. */
  holdsBack(id: string): boolean {
    const { socketTaskList } = this.app.AppSession.getInstance();
    const isQueued = socketTaskList.some(({ messageId }) => messageId === id);
    return !isQueued || (!this.isConnected && this.writtenOffline.get(id) === this.connections);
  }

  deleteForMe = (id: string) => this.app.deleteMessage(id);

  deleteForEveryone(roomId: string, MessageID: string) {
    const isTalk = checkIsGroupTalkRoomID(roomId);
    return this.app.recallMessage(
      isTalk
        ? { MessageID, CommunityID: 2, TopicID: getGroupTalkIDFromSeqId(roomId) }
        : { MessageID, To: roomId },
    );
  }

  /** What the document of a message holds, once it is on this phone. */
  readFile = (roomId: string, id: string): Promise<string | undefined> =>
    this.app.files.readText(this.pathOf(roomId, id)).catch(() => undefined);

  private pathOf(roomId: string, id: string) {
    const path = this.app.roomFilePath(roomId, documentFileName(id, FILE));
    return this.app.getAbsoluePathForFilePath(path ?? "");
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
    app.AppSession.getInstance().setReduxDispatcher((action) => {
      if (action.type === ActionTypes.ALERT_SHOWING) this.alerts.push(action);
    });
    app.addDatabaseAppStateListener();
    const stopListening = app.eventBus.on(SOCKET_EMIT.SOCKET_CONNECTED, () => {
      stopListening();
      app.performCheckFailedSocketMessage();
    });
    app.eventBus.on(SOCKET_EMIT.SOCKET_CONNECTED, () => this.connections++);
    app.eventBus.on(SOCKET_EMIT.DID_RECEIVE_MESSAGE, ({ seqid }) => this.announced.push(seqid));
    app.watchAppState();
    app.performCheckFailedSocketMessage();
  }
}
