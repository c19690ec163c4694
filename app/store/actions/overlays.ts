import type { ReactNode } from "react";
import { ActionTypes } from "./ActionTypes";

export const setIsLoading = (isLoading: boolean, progressValue?: string) => ({
  type: ActionTypes.PROGRESS_LOADING,
  isLoading,
  progressValue,
});

/**
 * Fills the dialog slot of the screen with this key, or the app's own without one. It shows at once, outside the
 * modal queue. Emptying closes the dialog that holds the views given, wherever it is; without views, the slot's.
 */
export const setCustomViews = (isShowing: boolean, customViews: ReactNode = null, screen?: string) => ({
  type: ActionTypes.CUSTOMVIEW_MODAL,
  cvm: { isShowing, customViews, screen },
});

/** Opens the app-wide action sheet. The last option is the cancel button. */
export const setImagePicker = (
  title: string,
  options: string[],
  optionHandler?: (index: number) => void,
) => ({
  type: ActionTypes.IMAGE_PICKER,
  imagePicker: { title, options, optionHandler },
});
