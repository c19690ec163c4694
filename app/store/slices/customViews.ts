import { setCustomViews } from "@/store/actions/overlays";
import { type ActionOf, createReducer } from "@/store/createReducer";

export type CustomDialog = ReturnType<typeof setCustomViews>["cvm"];

interface CustomViewState {
  /** The dialog that was opened last, of those that are still open. */
  cvm: CustomDialog;
  /** What other screens hold open, at most one in each slot. */
  others: readonly CustomDialog[];
}

const { cvm: NONE } = setCustomViews(false);

export const openDialogs = ({ cvm, others }: CustomViewState) => (cvm.isShowing ? [cvm, ...others] : others);

export const customViewModalReducer = createReducer<CustomViewState, ActionOf<typeof setCustomViews>>(
  { cvm: NONE, others: [] },
  {
    CUSTOMVIEW_MODAL(state, { cvm: change }) {
      const field = !change.isShowing && change.customViews ? "customViews" : "screen";
      const left = openDialogs(state).filter((dialog) => dialog[field] !== change[field]);
      const [cvm = NONE, ...others] = change.isShowing ? [change, ...left] : left;
      return { cvm, others };
    },
  },
);

export const dialogAboutApp = (state: CustomViewState) =>
  openDialogs(state).find(({ screen }) => screen === undefined);
