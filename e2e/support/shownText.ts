import english from "@/core/i18n/tables/en.json";
import indonesian from "@/core/i18n/tables/id.json";

const TEXTS: Record<"en" | "id", Record<string, string>> = { en: english, id: indonesian };

/** What the app shows for an English text. */
export const shownText = (text: string, language: "en" | "id") => TEXTS[language][text] ?? text;
