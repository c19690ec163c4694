export const CURRENCY_CODE = { MYR: "RM" } as const;

/** Two decimals and a comma between thousands. Only numbers count: any text gives "0.00". */
export function FormatCurrency(value: unknown): string {
  return typeof value === "number" ? value.toFixed(2).replace(/\d(?=(\d{3})+\.)/g, "$&,") : "0.00";
}

/** A price or fee as the marketplace shows it: "RM 1,234.50". */
export const priceText = (value: unknown) => `${CURRENCY_CODE.MYR} ${FormatCurrency(value)}`;
