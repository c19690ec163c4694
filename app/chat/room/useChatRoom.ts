import { useFocusEffect, useNavigation } from "@react-navigation/native";
import { useCallback, useEffect, useLayoutEffect, useState } from "react";
import { Keyboard } from "react-native";
import { onHardwareBack } from "@/platform/hardwareBack";
import { ChatRoom, type RoomParams } from "./ChatRoom";
import { listenToRoomEvents } from "./roomEvents";
import { goBackFromRoom, leavePage, setupPage } from "./roomLifecycle";

/** Ties a room to its screen's life. The parameters must keep naming the same room. */
export function useChatRoom(params: RoomParams): ChatRoom {
  const [room] = useState(() => new ChatRoom(params));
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

  // One step below a new talk lies its filled-in form, which would create it a second time.
  const navigation = useNavigation();
  const { fromCreateGroup = false } = params;
  useEffect(() => navigation.setOptions({ gestureEnabled: !fromCreateGroup }), [navigation, fromCreateGroup]);
  useFocusEffect(
    useCallback(() => {
      if (!fromCreateGroup) return undefined;
      return onHardwareBack(() => {
        goBackFromRoom(room.params);
        return true;
      });
    }, [room, fromCreateGroup]),
  );
  return room;
}
