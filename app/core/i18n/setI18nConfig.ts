import { Constant } from "@/core/Constant";
import { getStoredText, storeAsyncStorageData } from "@/core/storage";
import { device } from "@/platform/device";
import { installTranslationTable } from "./translate";

const tables = {
  en: () => import("./tables/en.json"),
  id: () => import("./tables/id.json"),
};

export type LanguageCode = keyof typeof tables;

const isSupported = (code: string): code is LanguageCode => Object.hasOwn(tables, code);

function deviceLanguage(): LanguageCode {
  // Older Android versions still report Indonesian as "in".
  const preferred = device.locales().map((tag) =>
    tag
      .toLowerCase()
      .replace(/[-_].*/, "")
      .replace(/^in$/, "id"),
  );
  return preferred.find(isSupported) ?? "en";
}

/** Loads the stored language's table, and on the first start the device's. A later change needs a restart. */
export async function setI18nConfig(): Promise<void> {
  const stored = await getStoredText(Constant.ZR_LOCALE_CODE);
  const language = isSupported(stored) ? stored : deviceLanguage();
  if (language !== stored) void storeAsyncStorageData(Constant.ZR_LOCALE_CODE, language);
  installTranslationTable((await tables[language]()).default);
}
