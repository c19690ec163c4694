/*
 * Records which modal is in view and which requests wait behind it. The two parts change by
 * separate actions: showing a modal leaves its request in the list until a removal is dispatched
 * as well. Signing out clears both.
 */
import type {
  removeModalScreenQueueData,
  setModalData,
  setModalScreenQueueData,
} from "@/store/actions/modalQueue";
import type { ModalName, ModalRequest } from "@/store/actions/modals";
import { type ActionOf, createReducer, resetOnSignOut } from "@/store/createReducer";

interface ModalQueueState {
  /** The modal in view, or the last one that was. The loader and the alert have slices of their own. */
  modalName: ModalName | "";
  isShowingModal: boolean;
  /** Oldest first. */
  pendingScreenList: ModalRequest[];
}

export const modalReducer = resetOnSignOut(
  createReducer<
    ModalQueueState,
    ActionOf<typeof setModalData | typeof setModalScreenQueueData | typeof removeModalScreenQueueData>
  >(
    { modalName: "", isShowingModal: false, pendingScreenList: [] },
    {
      SET_MODAL_SCREEN: (state, { modalName, isShowingModal }) => ({ ...state, modalName, isShowingModal }),
      SET_MODAL_SCREEN_QUEUE: (state, { request }) => ({
        ...state,
        pendingScreenList: [...state.pendingScreenList, request],
      }),
      REMOVE_MODAL_SCREEN_QUEUE: (state, { modalName }) => {
        // Takes out one request at most: removing A from A, B, A leaves B, A.
        const oldest = state.pendingScreenList.findIndex((request) => request.modalName === modalName);
        // Returning the same state spares subscribers an update when the modal was not waiting.
        if (oldest < 0) return state;
        return {
          ...state,
          pendingScreenList: state.pendingScreenList.filter((_, index) => index !== oldest),
        };
      },
    },
  ),
);

/**
 * The name outlasts the modal, so it counts only together with the flag.
 */
export const isModalShown = (queue: ModalQueueState, name: ModalName) =>
  queue.isShowingModal && queue.modalName === name;
