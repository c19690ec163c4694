import { useEffect, useState } from "react";
import { SOCKET_EMIT } from "@/chat/protocol/socketEvents";
import { AppSession } from "@/core/AppSession";
import { APICallTag, Constant } from "@/core/Constant";
import { inBackground } from "@/core/debugLog";
import { eventBus, useAppEvent } from "@/core/eventBus";
import { isLoggedIn } from "@/core/storage";
import { WebServiceURL } from "@/core/WebServiceURL";
import { addDefaultHTTPParameter } from "@/core/webService/envelope";
import { callPostLoginWithRedux } from "@/core/webService/taggedRequest";
import { NavigationStack } from "@/navigation/tree/NavigationStack";
import { closeModal, openModal } from "@/store/actions/modals";
import { useAppDispatch, useAppSelector } from "@/store/hooks";
import { syncAddressBook } from "./addressBookSync";
import { runStartUpSequence } from "./startUp";
import { mapTransparentOverlay } from "./transparentOverlay";

/** The navigation root takes the answer and stores it. */
async function refreshProfile(): Promise<void> {
  if (!(await isLoggedIn())) return;
  const body = await addDefaultHTTPParameter(WebServiceURL.POST_LOGIN_BASE_URL, {});
  callPostLoginWithRedux(APICallTag.GET_USER_PROFILE_BG, WebServiceURL.GET_USER_PROFILE, body);
}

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
