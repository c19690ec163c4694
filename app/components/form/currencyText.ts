/** "1,234.50" for 1234.5. */
export function formatAmount(amount: number): string {
  return amount.toFixed(2).replace(/\B(?=(\d{3})+\.)/g, ",");
}

/** Digits enter from the right, as on a till: whatever was typed is read as cents. */
export function parseAmount(text: string): number {
  return Number(text.replace(/\D/g, "")) / 100;
}
