import { asText } from "@/core/json";

/** What an avatar without a picture shows. A last word in brackets is a remark, not part of the name. */
export function getInitials(name: string | null | undefined): string {
  const words = asText(name).split(" ");
  // By code point, so that a name starting with an emoji keeps it whole.
  const initials = words.flatMap((word) => [...word].slice(0, 1)).map((letter) => letter.toUpperCase());
  const [first = ""] = initials;
  if (words.length === 1) return first;

  const last = initials.at(-1) ?? "";
  if (last !== "(") return first + last;
  return initials.length > 2 ? first + initials.at(-2) : first;
}
