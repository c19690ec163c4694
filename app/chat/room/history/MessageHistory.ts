import type { ChatContentBean } from "@/chat/database/messages/ChatContentBean";
import {
  getAllChatContentByChatSeqId,
  getAllChatContentByChatSeqIdV2,
  getStoringMark,
  wasStoredBy,
} from "@/chat/database/messages/messageReads";
import { type IMessageBean, mapIMessageBean } from "@/chat/engine/records/IMessageBean";
import { logFailure, writeLog } from "@/core/debugLog";
import { createObservable } from "@/platform/support/listeners";
import { createTurns } from "@/platform/support/turns";

export const PAGE = { first: 10, older: 50, jump: 25 };
const RECENT_IDS_KEPT = 100;

interface HistoryState {
  /** Newest first. A message that has not changed keeps its identity, which is what spares its row. */
  messageList: readonly IMessageBean[];
  /** Older messages are being read. */
  loadEarlier: boolean;
  /** The message that a reply's preview has jumped to. */
  highlightedId?: string;
}

/** How far one stay on the screen has read into the stored messages. */
interface Visit {
  /**
   * The next page's offset. Only rows read from pages count, since a late arrival can be stored anywhere
   * in the order: an offset that falls short repeats rows, which are skipped, but never leaves a gap.
   */
  loadedCount: number;
  oldestSequence: number;
  isAtStart: boolean;
  /** Messages stored up to this mark were there when the first page was read. */
  storingMark: number;
}

/** The messages that a room shows. Pages, arrivals and changes are applied one at a time, in call order. */
export class MessageHistory {
  readonly state = createObservable<HistoryState>({ messageList: [], loadEarlier: false });
  private readonly turns = createTurns();
  private visit?: Visit;
  private isLoadingMore = false;
  private recentMessageIds: string[] = [];

  constructor(
    private readonly roomId: string,
    private readonly viewerId: string,
    private readonly showsCreation: boolean,
  ) {}

  get screenLeft(): boolean {
    return !this.visit;
  }

  /** Starts over from the newest page. */
  retrieveChatContent(): Promise<void> {
    const visit = {
      loadedCount: 0,
      oldestSequence: Number.POSITIVE_INFINITY,
      isAtStart: false,
      storingMark: 0,
    };
    this.visit = visit;
    return this.inTurn(async () => {
      const [rows, storingMark] = await Promise.all([
        getAllChatContentByChatSeqIdV2(this.roomId, 0, PAGE.first),
        getStoringMark(),
      ]);
      visit.storingMark = storingMark;
      writeLog(`[CHATROOM] retrieveChatContent: ${idsOf(rows)}`);
      const messageList = await this.mapPage(visit, rows, PAGE.first);
      if (visit === this.visit) this.set({ messageList });
    });
  }

  /** Empties the list. Pages that are still being read are dropped. */
  leave(): void {
    this.visit = undefined;
    this.state.set({ messageList: [], loadEarlier: false });
  }

  async loadMoreMessage(): Promise<void> {
    writeLog("GROUPTALKCHATVIEW LOAD MORE MESSAGE");
    if (this.isLoadingMore) return;
    this.isLoadingMore = true;
    writeLog("GROUPTALKCHATVIEW LOAD MORE MESSAGE START");
    // Counted in turn: the first page may still be on its way.
    let shown = 0;
    void this.inTurn(() => {
      shown = this.messages.length;
    });
    await this.readOlder(PAGE.older, () => this.messages.length > shown).finally(() => {
      this.isLoadingMore = false;
    });
  }

  /** Reads back until the message is in the list, and highlights it. */
  async jumpToMessage(messageId: string): Promise<void> {
    await this.readOlder(PAGE.jump, () => this.holds(messageId));
    if (this.holds(messageId)) this.set({ highlightedId: messageId });
  }

  endHighlight(): void {
    this.set({ highlightedId: undefined });
  }

  /** Shows a stored message at the newest end, once however often it is announced. */
  add(row: ChatContentBean): Promise<void> {
    return this.inTurn(async () => {
      if (this.holds(row.seqid) || this.recentMessageIds.includes(row.seqid)) return;
      if (await this.belongsToOlderPage(row)) return;
      this.recentMessageIds.push(row.seqid);
      if (this.recentMessageIds.length >= RECENT_IDS_KEPT)
        this.recentMessageIds.splice(0, RECENT_IDS_KEPT / 2);
      const message = await mapIMessageBean(row, this.viewerId);
      if (this.visit) this.set({ messageList: [message, ...this.messages] });
    });
  }

  change(
    messageId: string | undefined,
    fields: (message: IMessageBean) => Partial<IMessageBean>,
  ): Promise<void> {
    return this.changeAll((message) => message._id === messageId, fields);
  }

  changeAll(
    isConcerned: (message: IMessageBean) => boolean,
    fields: (message: IMessageBean) => Partial<IMessageBean>,
  ): Promise<void> {
    return this.inTurn(() => {
      if (!this.messages.some(isConcerned)) return;
      const changed = (message: IMessageBean) =>
        isConcerned(message) ? { ...message, ...fields(message) } : message;
      this.set({ messageList: this.messages.map(changed) });
    });
  }

  /** Runs a deletion in the database and takes its messages off the list, with no page read in between. */
  remove(isGone: (message: IMessageBean) => boolean, deleteRows?: () => Promise<unknown>): Promise<void> {
    return this.inTurn(async () => {
      const { visit } = this;
      await deleteRows?.();
      // The database gives the places of deleted rows to new ones.
      if (visit) visit.storingMark = Math.min(visit.storingMark, await getStoringMark());
      const messageList = this.messages.filter((message) => !isGone(message));
      const removed = this.messages.length - messageList.length;
      if (removed === 0) return;
      if (visit) visit.loadedCount = Math.max(0, visit.loadedCount - removed);
      this.set({ messageList });
    });
  }

  /** A backlog is stored faster than it is announced, so an announcement can be old news to a room just opened. */
  private async belongsToOlderPage(row: ChatContentBean): Promise<boolean> {
    const { visit } = this;
    if (!visit || visit.isAtStart || (row.msgSequenceID ?? 0) >= visit.oldestSequence) return false;
    return wasStoredBy(visit.storingMark, row.seqid);
  }

  private readOlder(limit: number, isEnough: () => boolean): Promise<void> {
    const { visit } = this;
    return this.inTurn(async () => {
      try {
        while (visit && visit === this.visit && !visit.isAtStart && !isEnough()) {
          this.set({ loadEarlier: true });
          const rows = await getAllChatContentByChatSeqId(this.roomId, visit.loadedCount, limit);
          writeLog(`GROUPTALKCHATVIEW LOAD MORE MESSAGE CONTENTLIST:${idsOf(rows)}`);
          const page = await this.mapPage(visit, rows, limit, this.messages);
          if (visit === this.visit && page.length > 0) this.set({ messageList: [...this.messages, ...page] });
        }
      } finally {
        if (this.state.get().loadEarlier) this.set({ loadEarlier: false });
      }
    });
  }

  private async mapPage(
    visit: Visit,
    rows: ChatContentBean[],
    limit: number,
    shown: readonly IMessageBean[] = [],
  ) {
    const shownIds = new Set(shown.map((message) => message._id));
    const page: IMessageBean[] = [];
    for (const row of rows) {
      const sequence = row.msgSequenceID ?? 0;
      // A row newer than what was read before is an arrival, and its announcement will place it.
      if (visit !== this.visit || shownIds.has(row.seqid) || sequence > visit.oldestSequence) continue;
      visit.oldestSequence = sequence;
      const message = await mapIMessageBean(row, this.viewerId);
      if (this.showsCreation || !message.isCreateMsg) page.push(message);
    }
    visit.loadedCount += rows.length;
    visit.isAtStart = rows.length < limit;
    return page;
  }

  private get messages() {
    return this.state.get().messageList;
  }

  private holds(messageId: string | undefined): boolean {
    return this.messages.some((message) => message._id === messageId);
  }

  private set(change: Partial<HistoryState>): void {
    this.state.set({ ...this.state.get(), ...change });
  }

  private inTurn(job: () => void | Promise<void>): Promise<void> {
    return this.turns(job).catch((error) => logFailure("[CHATROOM] history", error));
  }
}

/** For the log, which must hold no chat text. */
const idsOf = (rows: ChatContentBean[]) => JSON.stringify(rows.map((row) => row.seqid));
