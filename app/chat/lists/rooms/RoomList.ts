import { getChatContentByMessageId } from "@/chat/database/messages/messageReads";
import type { RoomListRow } from "@/chat/database/rooms/ChatGroupBean";
import { getGroupTalkWithChatForChatSeqId } from "@/chat/database/rooms/roomLists";
import { logFailure } from "@/core/debugLog";
import { getUnique } from "@/core/lists";
import { createObservable } from "@/platform/support/listeners";
import { createTurns } from "@/platform/support/turns";

const PAGE_SIZE = 15;
const HIGHEST_BADGE = 1000;

interface RoomSource {
  /** The newest rooms. A source that is not paged ignores the limit. */
  read(limit: number): Promise<RoomListRow[]>;
  /** Makes the list a paged one. */
  count?(): Promise<number>;
  countUnread?(): Promise<number>;
}

export interface RoomListState {
  /** Nothing until the first read. */
  rows?: RoomListRow[];
  unread: number;
  isLoadingMore: boolean;
}

const newestFirst = (rows: RoomListRow[]) =>
  [...rows].sort((a, b) => Number(a.createdDate < b.createdDate) - Number(a.createdDate > b.createdDate));

/** The rooms that one list shows. Changes take turns, so that a slow read never undoes a later one. */
export class RoomList {
  readonly state = createObservable<RoomListState>({ unread: 0, isLoadingMore: false });
  private readonly inTurn = createTurns();

  constructor(private readonly source: RoomSource) {}

  get isLoaded(): boolean {
    return this.state.get().rows !== undefined;
  }

  /** Starts over from the first page. */
  reload = () => this.change(() => this.source.read(PAGE_SIZE));

  readUnread = () => this.change(async (rows) => rows);

  loadMore = async () => {
    const { read, count } = this.source;
    if (!count || !this.isLoaded || this.state.get().isLoadingMore) return;
    this.set({ isLoadingMore: true });
    await this.change(async (rows = []) => {
      if (rows.length === (await count())) return rows;
      // From the top, not from an offset: rooms change places between pages, and one would be skipped.
      return getUnique([...rows, ...(await read(rows.length + PAGE_SIZE))], "seqid");
    });
    this.set({ isLoadingMore: false });
  };

  /** Reads one room again and moves it to its place. One that is not listed yet goes to the top. */
  refreshRoom = (roomId: string) =>
    this.changeRoom(roomId, (room, rows) =>
      rows.some(({ seqid }) => seqid === roomId) ? newestFirst(replace(rows, room)) : [room, ...rows],
    );

  refreshInPlace = (roomId: string) => this.changeRoom(roomId, (room, rows) => replace(rows, room));

  /** Reads the room of a message again where that room is listed, and the unread count in any case. */
  refreshRoomOf = async (messageId: string) => {
    const { chatgroupseqid: roomId } = await getChatContentByMessageId(messageId);
    await (roomId && this.has(roomId) ? this.refreshInPlace(roomId) : this.readUnread());
  };

  remove = (roomId: string) => this.change(async (rows) => rows?.filter(({ seqid }) => seqid !== roomId));

  has(roomId: string): boolean {
    return this.state.get().rows?.some(({ seqid }) => seqid === roomId) ?? false;
  }

  private changeRoom(roomId: string, place: (room: RoomListRow, rows: RoomListRow[]) => RoomListRow[]) {
    return this.change(async (rows) => {
      if (!rows) return rows;
      const room = await getGroupTalkWithChatForChatSeqId(roomId);
      // A room whose messages were cleared is in no list.
      return room.seqid === null ? rows.filter(({ seqid }) => seqid !== roomId) : place(room, rows);
    });
  }

  /** A failed read leaves the list as it was. */
  private change(next: (rows: RoomListState["rows"]) => Promise<RoomListState["rows"]>): Promise<void> {
    return this.inTurn(async () => {
      const [rows, unread = 0] = await Promise.all([
        next(this.state.get().rows),
        this.source.countUnread?.(),
      ]);
      this.set({ rows, unread: Math.min(unread, HIGHEST_BADGE) });
    }).catch((error) => logFailure("room list", error));
  }

  private set(fields: Partial<RoomListState>): void {
    this.state.set({ ...this.state.get(), ...fields });
  }
}

const replace = (rows: RoomListRow[], room: RoomListRow) =>
  rows.map((row) => (row.seqid === room.seqid ? room : row));
