import { useSyncExternalStore } from "react";
import type { RoomList } from "./RoomList";

export const useRoomList = ({ state }: RoomList) => useSyncExternalStore(state.subscribe, state.get);
