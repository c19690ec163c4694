/*
 * Turns the Redux store into a source of requests for `useOwnRequest` and shows the dialog that it
 * picks for this screen. Closing only dispatches to the store, and the dialog goes once the store
 * no longer offers it.
 */
import { useState } from "react";
import { useStore } from "react-redux";
import { Dialog } from "@/components/dialogs/Dialog";
import { askToDropChanges } from "@/core/formAlerts";
import { setCustomViews } from "@/store/actions/overlays";
import type { RootState } from "@/store/RootState";
import { type CustomDialog, openDialogs } from "@/store/slices/customViews";
import { useOwnRequest } from "./useOwnRequest";

/** Draws what `setCustomViews` puts into the surrounding screen's dialog slot. A tap beside it does not close it. */
export function CustomViewModal() {
  const store = useStore<RootState>();
  // Kept in state so that the source stays the same object from render to render, while `get`
  // reads the store afresh at each call.
  const [dialogs] = useState(() => ({
    get: () => openDialogs(store.getState().customViewModalReducer),
    subscribe: store.subscribe,
  }));
  const close = ({ customViews }: CustomDialog) => void store.dispatch(setCustomViews(false, customViews));
  const dialog = useOwnRequest(dialogs, close, askToDropChanges);
  return (
    <Dialog visible={dialog !== undefined} onRequestClose={() => dialog && close(dialog)}>
      {dialog?.customViews}
    </Dialog>
  );
}
