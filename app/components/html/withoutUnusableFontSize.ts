const KEYWORD = /^(medium|(x+-)?(small|large)|smaller|larger)$/;
const LENGTH = /^(\d*\.?\d+)(px|pt|r?em|%)?$/;

const isUsable = (size: string) => KEYWORD.test(size) || Number(LENGTH.exec(size)?.[1]) >= 0.1;

/** An inline style without any font size that could come to zero or less: Android crashes on such a text. */
export function withoutUnusableFontSize(style: string): string {
  return style
    .split(";")
    .filter((declaration) => {
      const [name = "", value = ""] = declaration.toLowerCase().split(":");
      return !/font-?size/.test(name) || isUsable(value.trim());
    })
    .join(";");
}
