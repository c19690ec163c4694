/*
 * Ties the event bus, the network watcher and the sign-in watcher to the component that uses the
 * hook. Answers arrive as events, and the handlers either dispatch to the store or start
 * background work. The update prompt has two ways in, an event and a look at the session on mount,
 * and both go through `offerUpdate`.
 */
import { useEffect, useEffectEvent } from "react";
import { useStore } from "react-redux";
import { newContinueProcessSyncContactData } from "@/chat/database/phoneBook/contactSync";
import { AppSession } from "@/core/AppSession";
import { APICallTag, Constant, GENERAL_APICallTag } from "@/core/Constant";
import { inBackground } from "@/core/debugLog";
import { useAppEvent } from "@/core/eventBus";
import type { ServerNumber } from "@/core/json";
import { number } from "@/core/readFields";
import { isUpdatePromptDue } from "@/core/webService/VersionCheckInfo";
import type { WebServiceResponse } from "@/core/webService/WebServiceResponse";
import { AppUpdateView } from "@/landing/AppUpdateView";
import { type AddressDetails, setPostMapLocationData } from "@/store/actions/mapLocation";
import { setCustomViews } from "@/store/actions/overlays";
import type { RootState } from "@/store/RootState";
import { dialogAboutApp } from "@/store/slices/customViews";
import { takeRefreshedProfile } from "./profileRefresh";
import { watchNetwork } from "./watchNetwork";
import { watchSignIn } from "./watchSignIn";

/**
 * Gives the payloads of these events their types, so that the handlers below must deal with an
 * undefined answer.
 */
declare module "@/core/eventBus" {
  interface AppEvents {
    GET_LIST_SYNC_CONTACTS: WebServiceResponse | undefined;
    GET_MAP_LOCATION_INFO: (AddressDetails & { latitude: ServerNumber; longitude: ServerNumber }) | undefined;
  }
}

const takeSyncedContacts = (answer: WebServiceResponse) => newContinueProcessSyncContactData(answer, true);

/** Reacts to what can arrive whichever screen is showing. */
export function useRootListeners() {
  const store = useStore<RootState>();

  // Can be passed as the effect itself, because the stop function that it returns serves as
  // React's cleanup.
  useEffect(watchNetwork, []);
  useEffect(() => watchSignIn(store), [store]);

  // Leaves the slot alone while it already holds a dialog about the app, so the event and the
  // check on mount can both report an update without opening the prompt twice.
  function offerUpdate(isDue?: boolean) {
    const isOffered = dialogAboutApp(store.getState().customViewModalReducer) !== undefined;
    if (isDue && !isOffered) store.dispatch(setCustomViews(true, <AppUpdateView />));
  }
  useAppEvent(Constant.ON_APPUPDATE_CHECK, offerUpdate);
  // The first version check can answer before this view mounts.
  const offerEarlyUpdate = useEffectEvent(() =>
    offerUpdate(isUpdatePromptDue(AppSession.getInstance().forceUpdateApp)),
  );
  useEffect(() => offerEarlyUpdate(), []);

  useAppEvent(APICallTag.GET_USER_PROFILE_BG, takeRefreshedProfile);
  useAppEvent(GENERAL_APICallTag.GET_LIST_SYNC_CONTACTS, (answer) => {
    if (answer) inBackground("contact sync", () => takeSyncedContacts(answer));
  });
  useAppEvent(GENERAL_APICallTag.GET_MAP_LOCATION_INFO, (answer) => {
    // Compared with undefined below and not tested for truth, since 0 is a valid latitude and
    // longitude.
    const [latitude, longitude] = [number(answer?.latitude), number(answer?.longitude)];
    if (answer && latitude !== undefined && longitude !== undefined)
      store.dispatch(setPostMapLocationData(latitude, longitude, answer));
  });
}
