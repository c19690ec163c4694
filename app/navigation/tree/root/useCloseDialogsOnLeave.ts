import { isValidElement, useEffect } from "react";
import { useStore } from "react-redux";
import { shownActionSheet } from "@/core/actionSheet";
import { AppUpdateView } from "@/landing/AppUpdateView";
import { setCustomViews } from "@/store/actions/overlays";
import type { RootState } from "@/store/RootState";

const isUpdatePrompt = (view: unknown) => isValidElement(view) && view.type === AppUpdateView;

/**
 * The dialog slot and the action sheet lie above the navigators, so after an expired session they would
 * stay over the sign-in screen. Only the update prompt belongs to no screen.
 */
export function useCloseDialogsOnLeave() {
  const store = useStore<RootState>();
  useEffect(
    () => () => {
      shownActionSheet.set(undefined);
      const { customViews } = store.getState().customViewModalReducer.cvm;
      if (!isUpdatePrompt(customViews)) store.dispatch(setCustomViews(false));
    },
    [store],
  );
}
