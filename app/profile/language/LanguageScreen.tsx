/*
 * Lists the languages on offer and marks the one whose code equals the storedLocale route
 * parameter. Tapping another asks for confirmation; after that askToCloseAll is given the restart,
 * which stores the code and starts the app anew.
 */
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { Icon } from "@/components/Icon";
import { showMultiOptionAlert } from "@/core/alerts";
import { Constant } from "@/core/Constant";
import { inBackground } from "@/core/debugLog";
import { translate } from "@/core/i18n/translate";
import { storeAsyncStorageData } from "@/core/storage";
import { askToCloseAll } from "@/navigation/askToCloseAll";
import { NavigationService } from "@/navigation/NavigationService";
import type { ScreenProps } from "@/navigation/routeParams";
import { linking } from "@/platform/linking";
import { SettingsRow } from "@/profile/views/SettingsRow";

const LANGUAGES = [
  { title: "English", code: "en" },
  { title: "Indonesian", code: "id" },
];

function confirmLanguage(code: string) {
  async function restartInLanguage() {
    // Awaited so that the restart cannot cut the write short and bring the app back in the old
    // language.
    await storeAsyncStorageData(Constant.ZR_LOCALE_CODE, code);
    await linking.restart();
  }
  showMultiOptionAlert({
    message: "Your app will restart with your new language settings.",
    optionsList: [
      {
        text: translate("Change Language"),
        // The code is stored inside the callback, so nothing changes unless askToCloseAll goes on
        // to run it.
        onPress: () => askToCloseAll(() => inBackground("restart", restartInLanguage)),
      },
      { text: translate("Cancel"), style: "cancel" },
    ],
  });
}

export function LanguageScreen({ route }: ScreenProps<"Language">) {
  const themeColor = useThemeColor();
  return (
    <ScreenContainer edgeToEdge headerTitle={translate("Language")} goBack={NavigationService.goBack}>
      {LANGUAGES.map(({ title, code }) => {
        // Without a storedLocale no row is marked, and each of them can be tapped, English
        // included. A marked row does nothing on a tap, because the || below stops at true.
        const isCurrent = code === route.params?.storedLocale;
        return (
          <SettingsRow
            key={code}
            title={title}
            role="radio"
            aria-checked={isCurrent}
            accessory={isCurrent && <Icon name="checkmark" size={22} color={themeColor} />}
            onPress={() => isCurrent || confirmLanguage(code)}
          />
        );
      })}
    </ScreenContainer>
  );
}
