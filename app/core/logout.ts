import { NavigationService } from "@/navigation/NavigationService";
import { files } from "@/platform/files";
import { pickers } from "@/platform/pickers";
import { AppSession } from "./AppSession";
import { Constant, Database } from "./Constant";
import { inBackground, logFailure } from "./debugLog";
import { getAbsoluePathForFilePath } from "./files/localFiles";
import { handlers } from "./handlers";
import { NativeBridge } from "./NativeBridge";
import { refreshPushToken } from "./notifications/pushToken";
import { forgetRecordChanges } from "./recordChanges";
import { clearAllAsyncStorageData } from "./storage";
import { showThemeColor } from "./theme/selectedTheme";

const KEPT_KEYS = [
  Constant.ZR_LOCALE_CODE,
  Constant.ZR_USER_ID,
  Constant.LOGIN_PARAM,
  Constant.CHAT_DATABASE_OWNER,
  Constant.UNANSWERED_RECALLS,
  Constant.SCAN_PRAMB_OFFLINE_CALLS,
];

/** Ends the signed-in state. The chat database stays until a different member signs in. */
export async function resetCache(): Promise<void> {
  // An attendance that was scanned offline is still to be sent, unless its own member chose to leave.
  if (AppSession.getInstance().isSigningOut) await handlers.forgetOwnScans?.();
  await clearAllAsyncStorageData(KEPT_KEYS);
  inBackground("window colour", () => NativeBridge.saveActivityBackgroundColor(""));
  // The clean-up took the token with it, and the next sign-in has to send one.
  inBackground("push token", refreshPushToken);
  if (!Constant.HIDE_GROUP_TALK) inBackground("socket close", handlers.closeSocketConnection);
  inBackground("chat engine reset", handlers.resetChatEngine);
  inBackground("late pictures", pickers.latePictures);
  inBackground("damaged chats", () => files.remove(getAbsoluePathForFilePath(Database.DAMAGED_FOLDER)));
  forgetRecordChanges();
  AppSession.getInstance().reset();
  showThemeColor();
}

export async function navigateToLoginAsRootView(): Promise<void> {
  await resetCache().catch((error) => logFailure("resetCache", error));
  NavigationService.resetRootTo("Login");
}
