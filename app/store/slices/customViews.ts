import type { ReactNode } from "react";
import type { setCustomViews } from "@/store/actions/overlays";
import { type ActionOf, createReducer } from "@/store/createReducer";

export interface CustomDialog {
  /** The key of the screen that it was opened on. Absent for what concerns the whole app. */
  screen?: string;
  customViews: ReactNode;
}

interface CustomViewState {
  /** Those that are open, at most one in each slot. */
  dialogs: readonly CustomDialog[];
}

export const customViewModalReducer = createReducer<CustomViewState, ActionOf<typeof setCustomViews>>(
  { dialogs: [] },
  {
    CUSTOMVIEW_MODAL: ({ dialogs }, { cvm: { isShowing, customViews, screen } }) => {
      if (!isShowing && customViews)
        return { dialogs: dialogs.filter((dialog) => dialog.customViews !== customViews) };
      const others = dialogs.filter((dialog) => dialog.screen !== screen);
      return { dialogs: isShowing ? [...others, { screen, customViews }] : others };
    },
  },
);

export const dialogAboutApp = ({ dialogs }: CustomViewState) =>
  dialogs.find(({ screen }) => screen === undefined);
