import { useEffect, useState } from "react";
import { SOCKET_EMIT } from "@/chat/protocol/socketEvents";
import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";
import { inBackground } from "@/core/debugLog";
import { eventBus, useAppEvent } from "@/core/eventBus";
import { NavigationStack } from "@/navigation/tree/NavigationStack";
import { refreshProfile } from "@/navigation/tree/root/profileRefresh";
import { closeModal, openModal } from "@/store/actions/modals";
import { useAppDispatch, useAppSelector } from "@/store/hooks";
import { syncAddressBook } from "./addressBookSync";
import { runStartUpSequence } from "./startUp";
import { mapTransparentOverlay } from "./transparentOverlay";

/** The screens, with the listeners that live as long as they do. Drawn once the stored state is back. */
export function AppContainer() {
  const dispatch = useAppDispatch();
  const [skipsWelcome] = useState(useAppSelector((state) => state.skipWelcomeReducer.skip));

  useAppEvent(SOCKET_EMIT.ON_RECEIVE_TRANSPARENT_WEBVIEW_GENERAL, (request) => {
    const overlay = request && mapTransparentOverlay(request);
    // Without a page it would be an invisible layer that blocks the whole app.
    if (overlay?.webURL) dispatch(openModal("TransparentWebModal", overlay));
  });
  useAppEvent(SOCKET_EMIT.ON_CLOSE_TRANSPARENT_WEBVIEW_CHAT, () =>
    dispatch(closeModal("TransparentWebModal")),
  );
  useAppEvent(Constant.ADDRESS_BOOK_SYNC, syncAddressBook);

  // Here rather than in the root, so that the navigation root is listening when the first answers arrive.
  useEffect(runStartUpSequence, []);

  useEffect(() => {
    inBackground("profile refresh", refreshProfile);
    if (skipsWelcome || !AppSession.getInstance().hasNavigateWithLinking)
      eventBus.emit(Constant.ADDRESS_BOOK_SYNC);
  }, [skipsWelcome]);

  return <NavigationStack />;
}
