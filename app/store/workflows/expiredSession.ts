import { put, take } from "redux-saga/effects";
import { inBackground, logFailure } from "@/core/debugLog";
import { navigateToLoginAsRootView, resetCache } from "@/core/logout";
import { askToCloseAll } from "@/navigation/askToCloseAll";
import { NavigationService } from "@/navigation/NavigationService";
import { ActionTypes } from "@/store/actions/ActionTypes";
import { setIsAlertShowing } from "@/store/actions/alerts";
import type { sessionExpired } from "@/store/actions/login";
import { awaited, getState, type Workflow } from "./effects";

/** Nobody is signed in on these, or it does not show yet. They tell of a failed silent request themselves. */
const SCREENS_BEFORE_SIGN_IN: ReadonlySet<string> = new Set(["SplashScreen", "Login", "ForgotPassword"]);

function* alertEnded(): Workflow {
  while ((yield* getState()).alertReducer.isShowing) yield take(ActionTypes.SET_ALERT_SHOWING);
}

/**
 * Clears what is stored, alerts once and leads to sign-in. Unlike any other alert, this one waits for the one
 * in view: it is all that tells the member why the screens behind it are empty.
 */
export function* leaveExpiredSession({ message, silent }: ReturnType<typeof sessionExpired>): Workflow {
  yield* awaited(resetCache().catch((error) => logFailure("resetCache", error)));
  if (silent && SCREENS_BEFORE_SIGN_IN.has(NavigationService.currentScreen()?.name ?? "")) return;
  yield* alertEnded();
  yield put(setIsAlertShowing(true, { message, buttonList: [{ text: "OK" }] }));
  yield* alertEnded();
  // What was typed can still be copied from a form that its member chooses to keep.
  askToCloseAll(() => inBackground("sign-in screen", navigateToLoginAsRootView));
}
