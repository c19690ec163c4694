import type { ReactNode } from "react";
import { ActionTypes } from "./ActionTypes";

export const setIsLoading = (isLoading: boolean, progressValue?: string) => ({
  type: ActionTypes.PROGRESS_LOADING,
  isLoading,
  progressValue,
});

/**
 * Fills the app-wide dialog slot. It shows at once, outside the modal queue, and belongs to the screen in view
 * unless it is about the app. Emptying it closes the dialog that holds the views given, else the one in view.
 */
export const setCustomViews = (
  isShowing: boolean,
  customViews: ReactNode = null,
  { isAboutApp = false } = {},
) => ({
  type: ActionTypes.CUSTOMVIEW_MODAL,
  cvm: { isShowing, customViews, isAboutApp },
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
