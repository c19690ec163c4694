import { ActionTypes } from "./ActionTypes";

export interface AlertButton {
  text: string;
  /** Runs after the alert has ended, so it may raise the next one. */
  onPress?: () => unknown;
  style?: "default" | "cancel" | "destructive";
}

export interface AlertRequest {
  /** Translated when it is shown, as is the title. */
  message: string;
  /** The product name when absent. */
  title?: string;
  /** The alert host ends the alert on every press; the buttons need not. */
  buttonList: AlertButton[];
  options?: { cancelable?: boolean };
  /** Milliseconds before it shows; 200 when absent. */
  delay?: number;
  /** Runs in place of any button when another alert is up, and this one is thus never seen. */
  onDropped?: () => unknown;
}

/** Asks for an alert, or ends the current one. A request made while another is up is dropped. */
export const callReduxAlertShowing = (isShowing: boolean, data?: AlertRequest) => ({
  type: ActionTypes.ALERT_SHOWING,
  isShowing,
  data,
});

export const setIsAlertShowing = (isShowing: boolean, data?: AlertRequest) => ({
  type: ActionTypes.SET_ALERT_SHOWING,
  isShowing,
  data,
});
