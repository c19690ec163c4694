import { useSyncExternalStore } from "react";
import { SOCKET_EMIT } from "@/chat/protocol/socketEvents";
import { useAppEvent } from "@/core/eventBus";
import type { RoomList } from "./RoomList";

export const useRoomList = ({ state }: RoomList) => useSyncExternalStore(state.subscribe, state.get);

/** Takes the text of a recalled message out of its room's preview. */
export const useRecalls = (list: RoomList) =>
  useAppEvent(SOCKET_EMIT.ON_RECEIVE_RECALL_MESSAGE_RESPONSE, ({ MessageID = "" }) =>
    list.refreshRoomOf(MessageID),
  );
