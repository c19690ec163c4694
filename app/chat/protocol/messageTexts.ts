const CARD_MARK = "|#|";
const CHIP_MARK = ":-:";

/** A marketplace card's text. */
export const cardText = (title: string, price: string) => title + CARD_MARK + price;

export function parseCardText(text: string): { title: string; price: string } {
  const [title = "", ...rest] = text.split(CARD_MARK);
  return { title, price: rest.join(CARD_MARK) };
}

/** A chatbot's suggestions, or a marketplace item's shortcuts. */
export const parseChips = (text: string | null | undefined) => [
  ...new Set(text?.split(CHIP_MARK).filter(Boolean)),
];
