import { countries as countryData, getEmojiFlag, type TCountryCode } from "countries-list";

export interface Country {
  code: string;
  name: string;
  flag: string;
  /** With its "+". */
  callingCode: string;
}

const PREFERRED = "MY";
const LEFT_OUT = "FR";

// One collator: `localeCompare` makes a new one for each pair, which is slow on phones.
const alphabet = new Intl.Collator("en");

const allCountries: Country[] = Object.entries(countryData)
  .filter(([code, { phone }]) => code !== LEFT_OUT && phone.length > 0)
  .map(([code, { name, phone }]) => ({
    code,
    name,
    flag: getEmojiFlag(code as TCountryCode),
    callingCode: `+${phone[0]}`,
  }))
  .sort(
    (a, b) => Number(b.code === PREFERRED) - Number(a.code === PREFERRED) || alphabet.compare(a.name, b.name),
  );

/** The countries whose name or calling code holds the search text, the preferred one first. */
export function findCountries(search: string): Country[] {
  const wanted = search.trim().toLowerCase();
  return allCountries.filter(
    ({ name, callingCode }) => name.toLowerCase().includes(wanted) || callingCode.includes(wanted),
  );
}

/** Initial letter → its first row. The preferred country stands outside the alphabet. */
export function indexByLetter(countries: Country[]): Map<string, number> {
  const index = new Map<string, number>();
  countries.forEach(({ code, name }, row) => {
    const letter = name.charAt(0);
    if (code !== PREFERRED && !index.has(letter)) index.set(letter, row);
  });
  return index;
}
