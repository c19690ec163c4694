import { ChatHub } from "../socket/ChatHub";
import type { Area } from "./area";
import { Dialect } from "./Dialect";
import { Faults } from "./Faults";
import { FileStore } from "./FileStore";
import { Journal } from "./Journal";
import { Lag } from "./Lag";
import { PushService } from "./PushService";
import { type State, seedState } from "./state";

interface ServerOptions {
  heartbeatMs?: number;
  uploadFolder?: string;
  lag?: number;
  dialect?: number;
}

/** The state and the services that handlers work with, without any listening socket. */
export class Server {
  /** The HTTP origin, known once the server listens. */
  origin = "";
  /** The same server on another port, where a browser keeps a second member's storage apart. */
  secondOrigin = "";
  state: State;
  readonly journal = new Journal();
  readonly faults = new Faults();
  readonly lag: Lag;
  readonly dialect: Dialect;
  readonly push: PushService = new PushService(this);
  readonly files: FileStore;
  readonly chat: ChatHub;

  constructor(
    readonly areas: Area[],
    options: ServerOptions,
  ) {
    this.state = seedState(areas);
    this.lag = new Lag(options.lag);
    this.dialect = new Dialect(options.dialect);
    this.files = new FileStore(areas, options.uploadFolder);
    this.chat = new ChatHub(this, options.heartbeatMs);
  }

  /** Back to the demo data: every session ends and every injected fault is lifted. */
  reset() {
    this.state = seedState(this.areas);
    this.journal.clear();
    this.faults.clear();
    this.push.clear();
    this.chat.reset();
  }
}
