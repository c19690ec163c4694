import { useCallback, useRef, useState } from "react";
import { currentSignIn, type SignIn } from "@/chat/engine/signIn";
import { useNetworkReturn } from "@/components/hooks/useNetworkReturn";
import { useOnFocus } from "@/components/hooks/useOnFocus";
import { AppSession } from "@/core/AppSession";
import { showAlert, showMultiOptionAlert } from "@/core/alerts";
import { logFailure } from "@/core/debugLog";
import { removeBackupFiles } from "@/core/files/backupFolder";
import { translate } from "@/core/i18n/translate";
import { withLoadingOverlay } from "@/core/loadingOverlay";
import { createTurns } from "@/platform/support/turns";
import {
  type BackupSetting,
  type BackupSummary,
  fetchBackupSetting,
  getBackupInfoFromAsyncStorage,
} from "./api";
import { backUpChats } from "./backUpChats";
import type { ShowProgress } from "./overlayProgress";
import { restoreChats } from "./restoreChats";

const OFFLINE = "Please check your internet connection";
const isOffline = () => AppSession.getInstance().internetIsOffline;

// They share a folder, and one that a logout has overtaken may still be busy in it.
const inTurn = createTurns();

/** After a logout, the next member has no right to the files. */
async function removeAfterLogout(signIn: SignIn) {
  if (signIn.ended) await removeBackupFiles().catch((error) => logFailure("[BACKUP] clean-up", error));
}

function ask(message: string, yes: string, no: string, onPress: () => void) {
  showMultiOptionAlert({
    message,
    optionsList: [
      { text: translate(yes), onPress },
      { text: translate(no), style: "cancel" },
    ],
  });
}

export function useBackup() {
  const [lastBackup, setLastBackup] = useState<BackupSummary>();
  /** Only ever from the server: the cache lacks what the password is built from. */
  const setting = useRef<BackupSetting>(undefined);
  const isRunning = useRef(false);

  /** Whether the server has said if there is a backup; absent while it is being asked. */
  const [isKnown, setKnown] = useState<boolean>();

  const hold = useCallback((answered: BackupSetting | undefined) => {
    if (!answered) return undefined;
    setting.current = answered;
    setLastBackup(answered);
    setKnown(true);
    return answered;
  }, []);

  const look = useCallback(async () => {
    setLastBackup(await getBackupInfoFromAsyncStorage());
    if (isRunning.current) return;
    const answered = isOffline()
      ? undefined
      : await withLoadingOverlay(fetchBackupSetting).then(hold, (error) =>
          logFailure("[BACKUP] getSetting", error),
        );
    if (!answered) setKnown((before) => before ?? false);
  }, [hold]);
  useOnFocus(look);
  useNetworkReturn(look, isKnown === false);

  /** `work` gives the message to end with. */
  async function run(
    failure: string,
    work: (setting: BackupSetting, showProgress: ShowProgress) => Promise<string | undefined>,
  ) {
    if (isRunning.current) return;
    isRunning.current = true;
    const signIn = currentSignIn();
    const message = await withLoadingOverlay((showProgress) =>
      inTurn(async () => {
        try {
          const current = setting.current ?? hold(await fetchBackupSetting());
          return current && (await work(current, showProgress));
        } finally {
          await removeAfterLogout(signIn);
        }
      }),
    ).catch((error) => {
      logFailure("[BACKUP] run", error);
      return failure;
    });
    isRunning.current = false;
    if (message && !signIn.ended) showAlert(message);
  }

  function askToReplace() {
    ask("Previous backup file found. Would you like to update it?", "Yes", "No", () => backUp(true));
  }

  const backUp = (mayReplace: boolean) =>
    run("Backup data failed. Please try again.", async (current, showProgress) => {
      // A new phone whose screen got no settings only learns of the backup here, and has nothing to put in it.
      if (current.backupFileName && !mayReplace) return void askToReplace();
      const recorded = await backUpChats(current, showProgress);
      if (!recorded) return undefined;
      hold(recorded);
      return "Backup is successful!";
    });

  const restore = () =>
    run("Restore data failed. Please try again.", async (current, showProgress) => {
      await restoreChats(current, showProgress);
      return "Restoring is completed. Kindly re-launch zarnel to access your restored data.";
    });

  const existing = lastBackup?.backupFileName ? lastBackup : undefined;
  return {
    lastBackup: existing,
    hasNone: isKnown && !existing,
    /** Given while it is unknown whether there is a backup. */
    lookAgain: isKnown === false && !existing ? look : undefined,
    pressBackup() {
      if (isOffline()) showAlert(OFFLINE);
      else if (existing) askToReplace();
      else void backUp(false);
    },
    pressRestore() {
      if (isOffline()) return showAlert(OFFLINE);
      const question =
        "Please confirm to restore your backup data from the server. To reduce data usage, connect your phone to WiFi.";
      ask(question, "Confirm", "Cancel", restore);
    },
  };
}
