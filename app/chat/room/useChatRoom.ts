/*
 * Creates one ChatRoom for as long as the screen stays mounted, listens to its events over that
 * same span, and sets the page up on each focus and leaves it on each blur.
 */
import { useFocusEffect } from "@react-navigation/native";
import { useCallback, useEffect, useLayoutEffect, useState } from "react";
import { Keyboard } from "react-native";
import { ChatRoom, type RoomParams } from "./ChatRoom";
import { listenToRoomEvents } from "./roomEvents";
import { leavePage, setupPage } from "./roomLifecycle";

/** Ties a room to its screen's life. */
export function useChatRoom(params: RoomParams): ChatRoom {
  const [room] = useState(() => new ChatRoom(params));
  // Keeps the room's params current without building a new room.
  useLayoutEffect(() => {
    room.params = params;
  }, [room, params]);

  useEffect(() => listenToRoomEvents(room), [room]);
  useFocusEffect(
    useCallback(() => {
      setupPage(room);
      return () => {
        Keyboard.dismiss();
        leavePage(room);
      };
    }, [room]),
  );
  return room;
}
