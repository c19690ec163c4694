/*
 * Keeps at most one queued modal in view. A request to open is shown at once when nothing is in
 * the way, and otherwise joins the pending list in the store; closing hides the modal in view or
 * withdraws a waiting one. The queue check, started again by each change of modal, loader or
 * alert, brings on the next after a pause. Alerts are not queued, but while one shows it holds the
 * modals back.
 */
import type { Action } from "redux";
import { delay, put } from "redux-saga/effects";
import { inBackground } from "@/core/debugLog";
import { type callReduxAlertShowing, setIsAlertShowing } from "@/store/actions/alerts";
import {
  removeModalScreenQueueData,
  setForceChangePWModal,
  setForceDisplayNameModal,
  setIOSQRScanModal,
  setLocationMarkerModal,
  setModalData,
  setModalScreenQueueData,
  setPickerListModal,
  setTNCBoxModal,
  setTransparentWebViews,
  setTutorialModal,
} from "@/store/actions/modalQueue";
import type { closeModal, ModalData, ModalName, openModal } from "@/store/actions/modals";
import type { RootState } from "@/store/RootState";
import { isModalShown } from "@/store/slices/modalQueue";
import { getState, type Workflow } from "./effects";

const PAUSE_BETWEEN_MODALS_MS = 500;

/** The action that shows or hides each modal. */
const visibility: { [Name in ModalName]: (showing: boolean, data?: ModalData[Name]) => Action } = {
  // When a modal is hidden no data is given, so the optional reads pass undefined for the rest.
  TransparentWebModal: (showing, data) =>
    setTransparentWebViews(showing, data?.webURL, data?.overlayStyle, data?.autoDismissInterval),
  TutorialModal: (showing, data) => setTutorialModal(showing, data?.tutorialList),
  TnCBoxModal: (showing, data) => setTNCBoxModal(showing, data?.tncItemList),
  PickerListModal: (showing, data) => setPickerListModal(showing, data?.dataList),
  // The flag comes after the spread, so that nothing in the data can override it.
  LocationMarkerModal: (showing, data) => setLocationMarkerModal({ ...data, showing }),
  IOSQRScanModal: (showing) => setIOSQRScanModal({ showing }),
  ForceDisplayNameModal: setForceDisplayNameModal,
  ForceChangePWModal: setForceChangePWModal,
};

function* setShowing<Name extends ModalName>(
  modalName: Name,
  isShowingModal: boolean,
  data?: ModalData[Name],
): Workflow {
  yield put(visibility[modalName](isShowingModal, data));
  // Last, because it restarts the queue check, which may be the very run that got here.
  yield put(setModalData({ modalName, isShowingModal }));
}

const isScreenTaken = (state: RootState) =>
  state.modalReducer.isShowingModal || state.progressReducer.isLoading || state.alertReducer.isShowing;

/**
 * A waiting modal also makes a newcomer wait. Otherwise one opened 300 ms into the pause would
 * find the screen free and jump the queue.
 */
export function* processModalScreenQueue(request: ReturnType<typeof openModal>): Workflow {
  const state = yield* getState();
  const mustWait = isScreenTaken(state) || state.modalReducer.pendingScreenList.length > 0;
  if (mustWait) yield put(setModalScreenQueueData(request));
  else yield* setShowing(request.modalName, true, request.data);
}

export function* closeModalScreen({ modalName }: ReturnType<typeof closeModal>): Workflow {
  const { modalReducer } = yield* getState();
  // A modal that is not in view can only be waiting, so closing it leaves the one in view alone.
  if (isModalShown(modalReducer, modalName)) yield* setShowing(modalName, false);
  else yield put(removeModalScreenQueueData(modalName));
}

/** Starts afresh whenever a modal, the loader or an alert comes or goes, so the pause counts from the last. */
export function* checkModalScreenQueue(): Workflow {
  const before = yield* getState();
  if (isScreenTaken(before) || before.modalReducer.pendingScreenList.length === 0) return;
  yield delay(PAUSE_BETWEEN_MODALS_MS);

  // Read again, as a modal can be withdrawn during the pause without restarting this run. The
  // screen needs no second look, because anything that takes it cancels the run.
  const [next] = (yield* getState()).modalReducer.pendingScreenList;
  if (!next) return;
  // Must come before setShowing, whose last action cancels this run. Later, the modal would stay
  // in the list and open again.
  yield put(removeModalScreenQueueData(next.modalName));
  yield* setShowing(next.modalName, true, next.data);
}

export function* handlerAlertAction({ isShowing, data }: ReturnType<typeof callReduxAlertShowing>): Workflow {
  const { alertReducer } = yield* getState();
  // Hiding always goes through. Showing needs a free place, and an alert that finds none is
  // dropped for good, with its onDropped called.
  if (!isShowing) yield put(setIsAlertShowing(false));
  else if (alertReducer.isShowing) inBackground("dropped alert", data?.onDropped);
  else if (data) yield put(setIsAlertShowing(true, data));
}
