import { Constant } from "@/core/Constant";
import { handlers } from "@/core/handlers";
import { removeAsyncStorageData } from "@/core/storage";
import { appState } from "@/platform/appState";
import { closeDatabase } from "./chatDatabase";

const CLOSE_DELAY_MS = 500;

/** Closes the chat socket, and then the file, whenever the app stops being active. */
export function addDatabaseAppStateListener(): () => void {
  let lastState = "active";
  return appState.onChange((state) => {
    if (lastState === "active" && state !== "active") {
      // A quick return does not cancel this: the next statement simply opens the file again.
      setTimeout(closeDatabase, CLOSE_DELAY_MS);
      handlers.closeSocketConnection?.();
      void removeAsyncStorageData(Constant.SOCKET.SOCKET_IS_CONNECTED);
    }
    lastState = state;
  });
}
