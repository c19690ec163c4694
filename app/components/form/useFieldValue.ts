/*
 * Holds the editing state of a text, phone or currency field. `shownFor` turns an input into a
 * text and a calling code, which the hook keeps as state. Both setters go through `change`, which
 * updates what is shown and hands the new value to `onChange`.
 */
import { useState } from "react";
import { formatAmount, parseAmount } from "./currencyText";
import { DEFAULT_CALLING_CODE, type FieldValue } from "./fieldValue";

type FieldKind = "text" | "phone" | "currency";

function shownFor(kind: FieldKind, input: FieldValue | undefined) {
  if (kind === "currency")
    return { text: formatAmount(Number(input) || 0), callingCode: DEFAULT_CALLING_CODE };
  if (typeof input === "object")
    return { text: input.mobile, callingCode: input.callingCode || DEFAULT_CALLING_CODE };
  return { text: String(input ?? ""), callingCode: DEFAULT_CALLING_CODE };
}

/** What a field shows. It follows `input` whenever that changes, and keeps what was typed in between. */
export function useFieldValue(
  kind: FieldKind,
  input: FieldValue | undefined,
  onChange?: (value: FieldValue) => void,
) {
  const given = shownFor(kind, input);
  const [taken, setTaken] = useState(given);
  const [shown, setShown] = useState(given);
  // Compared by content, because `shownFor` builds a new object at each render and comparing
  // references would set state without end.
  if (given.text !== taken.text || given.callingCode !== taken.callingCode) {
    setTaken(given);
    setShown(given);
  }

  function change(text: string, callingCode: string) {
    if (kind === "currency") {
      const amount = parseAmount(text);
      // Formatted again from the amount, so the separators move while typing.
      setShown(shownFor(kind, amount));
      onChange?.(amount);
    } else {
      setShown({ text, callingCode });
      onChange?.(kind === "phone" ? { callingCode, mobile: text } : text);
    }
  }

  return {
    ...shown,
    setText: (text: string) => change(text, shown.callingCode),
    setCallingCode: (callingCode: string) => change(shown.text, callingCode),
  };
}
