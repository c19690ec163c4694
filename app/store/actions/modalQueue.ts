// The queue's own bookkeeping. Screens use `openModal` and `closeModal`.
import type { ImageSourcePropType } from "react-native";
import { ActionTypes } from "./ActionTypes";
import type {
  MarkerPosition,
  ModalName,
  ModalRequest,
  OverlayFrame,
  PickerListRow,
  TncItemList,
} from "./modals";

/**
 * Hiding a modal passes its name too: the slice takes both fields, so it remembers which modal was
 * last in view.
 */
export const setModalData = (shown: { modalName: ModalName; isShowingModal: boolean }) => ({
  type: ActionTypes.SET_MODAL_SCREEN,
  ...shown,
});

/**
 * Keeps name and data together in one request, which the slice appends behind those already
 * waiting.
 */
export const setModalScreenQueueData = (request: ModalRequest) => ({
  type: ActionTypes.SET_MODAL_SCREEN_QUEUE,
  request,
});

/**
 * Carries a name and no data, so when two requests for the same modal wait, the older one goes and
 * the other stays.
 */
export const removeModalScreenQueueData = (modalName: ModalName) => ({
  type: ActionTypes.REMOVE_MODAL_SCREEN_QUEUE,
  modalName,
});

/**
 * With `false` alone the other fields become undefined, and since the slice copies the whole `twv`
 * record, hiding also drops the last address and frame.
 */
export const setTransparentWebViews = (
  isShowing: boolean,
  url?: string,
  style?: OverlayFrame,
  dimissInterval?: number,
) => ({ type: ActionTypes.TRANS_WEBVIEW_MODAL, twv: { isShowing, url, style, dimissInterval } });

export const setTutorialModal = (isShowing: boolean, tutorialItems?: ImageSourcePropType[]) => ({
  type: ActionTypes.TUTORIAL_MODAL,
  data: { isShowing, tutorialItems },
});

export const setTNCBoxModal = (isShowing: boolean, tncItemList?: TncItemList) => ({
  type: ActionTypes.TNC_BOX_MODAL,
  data: { isShowing, tncItemList },
});

/**
 * `isShowing` stands both beside and inside `data`, from the same argument, so the two agree. An
 * omitted list becomes an empty one, not undefined.
 */
export const setPickerListModal = (isShowing: boolean, dataList: PickerListRow[] = []) => ({
  type: ActionTypes.PICKER_LIST_MODAL,
  isShowing,
  data: { isShowing, dataList },
});

/**
 * Without `location` the record gets 0/0 there, while an absent `latitude` or `longitude` stays
 * undefined, so the separate fields can still tell a missing position from a real one.
 */
export const setLocationMarkerModal = ({
  showing,
  location = { latitude: 0, longitude: 0 },
  latitude,
  longitude,
}: MarkerPosition & { showing: boolean }) => ({
  type: ActionTypes.LOCATION_MARKER_MODAL,
  data: { isShowing: showing, location, latitude, longitude },
});

export const setIOSQRScanModal = ({ showing }: { showing: boolean }) => ({
  type: ActionTypes.IOS_QR_SCANNER_MODAL,
  data: { isShowing: showing },
});

export const setForceDisplayNameModal = (isShowing: boolean) => ({
  type: ActionTypes.FORCE_DISPLAY_NAME_MODAL,
  data: { isShowing },
});

export const setForceChangePWModal = (isShowing: boolean) => ({
  type: ActionTypes.FORCE_CHANGE_PW_MODAL,
  data: { isShowing },
});
