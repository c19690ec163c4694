/*
 * Checks the whole way from the device's locales through storage and the language tables to the
 * text that `translate` gives. The stored code and the installed table outlive a test, so tests
 * start with `firstStartIn`, which clears the one and replaces the other.
 */
import { expect, it } from "vitest";
import { getStoredText, removeAsyncStorageData } from "@/core/storage";
import { setDevice } from "@/platform/device";
import { setI18nConfig } from "./setI18nConfig";
import english from "./tables/en.json";
import indonesian from "./tables/id.json";
import { type TranslationTable, translate } from "./translate";

/**
 * With no stored code, `setI18nConfig` has to ask the device, and then stores its choice.
 */
async function firstStartIn(...locales: string[]) {
  await removeAsyncStorageData("zr_locale_code");
  setDevice({ locales: () => locales });
  await setI18nConfig();
}

it("takes the device's language on the first start and the stored one after it", async () => {
  await firstStartIn("fr-FR", "id-ID", "en-GB");
  // The device now asks for English, so an Indonesian text can only come from the stored "id".
  setDevice({ locales: () => ["en-US"] });
  await setI18nConfig();
  expect([await getStoredText("zr_locale_code"), translate("OK")]).toEqual(["id", "Oke"]);

  await firstStartIn("fr-FR");
  // French has no table, so English is loaded. The blank at the end proves that the text came from
  // the table, not from the key.
  expect(translate("New to")).toBe("New to ");
});

// Only the first "%h" is replaced. "constructor" would find an inherited member if the table were
// read without the own-key check.
it.each([
  ["Please try again.", "Silakan coba lagi."],
  ["%h Terms & Conditions", "zarnel Syarat & Ketentuan"],
  ["Your follow request is pending approval", "Your follow request is pending approval"],
  ["Unknown to %h and %h", "Unknown to zarnel and %h"],
  ["constructor", "constructor"],
  [undefined, ""],
])("%j in Indonesian is %j", async (key, text) => {
  await firstStartIn("id");
  expect(translate(key)).toBe(text);
});

it("keeps each text's placeholders and outer blanks in Indonesian", () => {
  // Sorted, because a translation may put its placeholders in another order.
  const shape = (text: string) => [text.match(/%[hs]\d?/g)?.sort(), text.startsWith(" "), text.endsWith(" ")];
  const translated: TranslationTable = indonesian;
  for (const [key, text] of Object.entries(english))
    expect(shape(translated[key] ?? text), key).toEqual(shape(text));
});
