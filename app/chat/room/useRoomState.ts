import { useSyncExternalStore } from "react";
import type { ChatRoom, RoomState } from "./ChatRoom";

/** Follows one value of the room. */
export const useRoomState = <Key extends keyof RoomState>({ state }: ChatRoom, key: Key): RoomState[Key] =>
  useSyncExternalStore(state.subscribe, () => state.get()[key]);
