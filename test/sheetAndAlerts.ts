import type { Action } from "redux";
import { shownActionSheet } from "@/core/actionSheet";
import { ActionTypes } from "@/store/actions/ActionTypes";
import type { AlertRequest } from "@/store/actions/alerts";

export const sheetEntries = () => shownActionSheet.get()?.options.map(({ text }) => text);

export function chooseInSheet(text: string) {
  const option = shownActionSheet.get()?.options.find((entry) => entry.text === text);
  if (!option) throw new Error(`The sheet has no entry "${text}".`);
  shownActionSheet.set(undefined);
  option.onPress();
}

/** Presses a button of the latest alert, and gives whatever its handler does. */
export function pressInAlert(alerts: AlertRequest[], text: string): unknown {
  const button = alerts.at(-1)?.buttonList?.find((entry) => entry.text === text);
  if (!button) throw new Error(`The alert has no button "${text}".`);
  return button.onPress?.();
}

/** Whether each request to the loading overlay raised or lowered it, in order. */
export const overlayChanges = (actions: Action[]) =>
  actions.flatMap((action) =>
    action.type === ActionTypes.PROGRESS_LOADING && "isLoading" in action ? [action.isLoading] : [],
  );
