import type { Action } from "redux";
import { openActionSheets } from "@/core/actionSheet";
import { ActionTypes } from "@/store/actions/ActionTypes";
import type { AlertRequest } from "@/store/actions/alerts";

const sheetInView = () => openActionSheets.get().at(-1);

export const sheetEntries = () => sheetInView()?.options.map(({ text }) => text);

export function chooseInSheet(text: string) {
  const sheet = sheetInView();
  const option = sheet?.options.find((entry) => entry.text === text);
  if (!sheet || !option) throw new Error(`The sheet has no entry "${text}".`);
  openActionSheets.end(sheet);
  option.onPress();
}

export function closeSheet() {
  const sheet = sheetInView();
  if (sheet) openActionSheets.end(sheet);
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
