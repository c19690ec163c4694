/** Why the scanner screen was opened. */
export const ScannerOpenFrom = { CHAT_LANDING: 1, SCAN_PRAMB: 2 } as const;
