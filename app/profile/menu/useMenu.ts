/*
 * Keeps the menu's switches in step between device storage, the app's store and the screen. At
 * each focus the stored keys are read and passed on to the other two; a flipped switch goes the
 * opposite way, and the notification switch asks the server first. The hook also supplies the
 * title, the way to the language screen and the log-out confirmation.
 */
import { useCallback, useState } from "react";
import { useOnFocus } from "@/components/hooks/useOnFocus";
import { AppSession } from "@/core/AppSession";
import { showActionSheet } from "@/core/actionSheet";
import { Constant } from "@/core/Constant";
import { translate } from "@/core/i18n/translate";
import { getAsyncStorageData, getStoredText, storeAsyncStorageData } from "@/core/storage";
import { askToCloseAll } from "@/navigation/askToCloseAll";
import { NavigationService } from "@/navigation/NavigationService";
import { setQuickAccessToChat, setSkipWelcome } from "@/store/actions/switches";
import { logOut, saveNotificationFlag } from "./api";

const session = () => AppSession.getInstance();
const themeTitle = () => session().themeTitle || Constant.APP_TITLE;

/**
 * Shown until the first read is done, and also the source of the settings' type.
 */
const UNREAD = {
  quickAccess: false,
  notifications: false,
  welcomeScreen: false,
  offersLogout: false,
  offersLanguage: false,
};

async function readSettings(): Promise<typeof UNREAD> {
  const [quickAccess, notifications, skipWelcome, locales, profile] = await Promise.all([
    getStoredText(Constant.QUICK_ACCESS_TO_CHAT),
    getStoredText(Constant.ALLOW_NOTIFICATION_FLAG),
    getStoredText(Constant.SKIP_WELCOME_SCREEN_FLAG),
    getStoredText(Constant.LOCALE_FLAG),
    getAsyncStorageData(Constant.ZR_USER_PROFILE_INFO),
  ]);
  // The welcome key is stored the other way round, as a wish to skip: "Y" turns that switch off,
  // and a missing key leaves it on. The other two switches are on only with "Y".
  return {
    quickAccess: quickAccess === "Y",
    notifications: notifications === "Y",
    welcomeScreen: skipWelcome !== "Y",
    offersLogout: Boolean(profile?.showLogoutOption),
    offersLanguage: Constant.SHOW_GT_LIST_ADV && locales.includes("ind"),
  };
}

async function openLanguage() {
  // The stored code is read before the navigation takes place, so the language screen can mark its
  // row from the first render.
  NavigationService.navigate("Language", {
    storedLocale: await getAsyncStorageData(Constant.ZR_LOCALE_CODE),
  });
}

function confirmLogOut() {
  showActionSheet({
    title: translate("Are you sure you want to log out?"),
    options: [{ text: translate("Log Out"), destructive: true, onPress: () => askToCloseAll(logOut) }],
  });
}

/** The menu owns no data: every switch mirrors a stored key, read again at each focus. */
export function useMenu() {
  const [title, setTitle] = useState(themeTitle);
  const [settings, setSettings] = useState(UNREAD);
  // Merges into the latest state, so a slow notification save does not undo another switch flipped
  // meanwhile.
  const show = (change: Partial<typeof UNREAD>) => setSettings((shown) => ({ ...shown, ...change }));

  useOnFocus(
    useCallback(async () => {
      // The empty dependency list keeps this function the same across renders, so a state change
      // does not hand useOnFocus a new one.
      setTitle(themeTitle());
      const stored = await readSettings();
      session().dispatch(setSkipWelcome(!stored.welcomeScreen));
      session().dispatch(setQuickAccessToChat(stored.quickAccess));
      setSettings(stored);
    }, []),
  );

  return {
    ...settings,
    title,
    openLanguage,
    confirmLogOut,
    // Store and screen change at once, without waiting for the write to storage.
    setQuickAccess(quickAccess: boolean) {
      session().dispatch(setQuickAccessToChat(quickAccess));
      show({ quickAccess });
      void storeAsyncStorageData(Constant.QUICK_ACCESS_TO_CHAT, quickAccess ? "Y" : "N");
    },
    async setNotifications(notifications: boolean) {
      // If the server refuses, show is not reached and the switch keeps its earlier value.
      if (await saveNotificationFlag(notifications)) show({ notifications });
    },
    setWelcomeScreen(welcomeScreen: boolean) {
      session().dispatch(setSkipWelcome(!welcomeScreen));
      show({ welcomeScreen });
      void storeAsyncStorageData(Constant.SKIP_WELCOME_SCREEN_FLAG, welcomeScreen ? "N" : "Y");
    },
  };
}
