/*
 * Ties each modal's id to the data it opens with, and builds the actions by which screens open and
 * close modals. The name type, the argument list of `openModal` and the request union are all
 * derived from `ModalData`, so a modal added there reaches all three. `ModalConstant` spells the
 * ids out by hand and does not follow along.
 */
import type { ImageSourcePropType } from "react-native";
import { ActionTypes } from "./ActionTypes";

export const ModalConstant = {
  TRANSPARENT_WEB_MODAL: "TransparentWebModal",
  TUTORIAL_MODAL: "TutorialModal",
  TNC_BOX_MODAL: "TnCBoxModal",
  PICKER_LIST_MODAL: "PickerListModal",
  LOCATION_MARKER_MODAL: "LocationMarkerModal",
  IOS_QR_SCAN_MODAL: "IOSQRScanModal",
  FORCE_DISPLAY_NAME_MODAL: "ForceDisplayNameModal",
  FORCE_CHANGE_PW_MDOAL: "ForceChangePWModal",
} as const;

export interface OverlayFrame {
  width: number;
  height: number;
  top: number;
  left: number;
}

export interface TncItemList {
  tnc: { name: string; id: string | number; path: string }[];
}

export interface PickerListRow {
  key: string | number;
  label: string;
  icon?: ImageSourcePropType;
}

export interface MarkerPosition {
  location?: { latitude: number; longitude: number };
  latitude?: number;
  longitude?: number;
}

/** Modal id → what it is opened with. */
export interface ModalData {
  TransparentWebModal: { webURL: string; overlayStyle: OverlayFrame; autoDismissInterval?: number };
  TutorialModal: { tutorialList: ImageSourcePropType[] };
  TnCBoxModal: { tncItemList: TncItemList };
  PickerListModal: { dataList: PickerListRow[] };
  LocationMarkerModal: MarkerPosition;
  IOSQRScanModal: undefined;
  ForceDisplayNameModal: undefined;
  ForceChangePWModal: undefined;
}

export type ModalName = keyof ModalData;

/**
 * Makes the second argument depend on the first: `openModal("IOSQRScanModal")` compiles alone,
 * while `openModal("TutorialModal")` is refused without its data.
 */
export type ModalArguments<Name extends ModalName> = ModalData[Name] extends undefined
  ? [data?: undefined]
  : [data: ModalData[Name]];

/**
 * Indexing the mapped type gives a union with one pair per modal, so a check of `modalName` also
 * narrows `data`. Two independent unions would let a name go with another modal's data.
 */
export type ModalRequest = { [Name in ModalName]: { modalName: Name; data: ModalData[Name] } }[ModalName];

/** Shows the modal now, or queues it behind the modal, loader or alert in view. */
export const openModal = <Name extends ModalName>(modalName: Name, ...[data]: ModalArguments<Name>) => ({
  type: ActionTypes.OPEN_MODAL_SCREEN,
  ...({ modalName, data } as ModalRequest),
});

/** Hides the modal, or withdraws it while it still waits. */
export const closeModal = (modalName: ModalName) => ({ type: ActionTypes.CLOSE_MODAL_SCREEN, modalName });
