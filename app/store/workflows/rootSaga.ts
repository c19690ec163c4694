/*
 * Ties action types to the workflows that answer them. The helper chosen decides what a second
 * action does while a run is going: cancel it, be ignored, or run beside it. None of the yields
 * blocks, so all the watchers are listening once the saga has ended.
 */
import { takeEvery } from "redux-saga/effects";
import { ActionTypes } from "@/store/actions/ActionTypes";
import { type Workflow, watchFirst, watchLatest } from "./effects";
import { leaveExpiredSession } from "./expiredSession";
import { loginAsync, thirdPartyLoginAsync } from "./login";
import {
  checkModalScreenQueue,
  closeModalScreen,
  handlerAlertAction,
  processModalScreenQueue,
} from "./modalQueue";
import { userAvatarSagaAsync } from "./userAvatar";

/** Starts the watchers that belong to no feature. */
export function* rootSaga(): Workflow {
  yield watchLatest(ActionTypes.LOGIN_REQUEST, loginAsync);
  yield watchLatest(ActionTypes.THIRD_PARTY_LOGIN_REQUEST, thirdPartyLoginAsync);
  // The run lasts until its alert is closed, so further expiries are ignored until then. Signing
  // out does not cancel it.
  yield watchFirst(ActionTypes.SESSION_EXPIRED, leaveExpiredSession);
  yield watchLatest(ActionTypes.GET_USER_AVATAR_URI, userAvatarSagaAsync);

  // These never wait, and none may be lost to the next.
  yield takeEvery(ActionTypes.OPEN_MODAL_SCREEN, processModalScreenQueue);
  yield takeEvery(ActionTypes.CLOSE_MODAL_SCREEN, closeModalScreen);
  yield takeEvery(ActionTypes.ALERT_SHOWING, handlerAlertAction);
  // One watcher for all three types, so that any of them cancels a pause begun by another.
  yield watchLatest(
    [ActionTypes.SET_MODAL_SCREEN, ActionTypes.PROGRESS_LOADING, ActionTypes.SET_ALERT_SHOWING],
    checkModalScreenQueue,
  );
}
