/** Phones draw a list's further rows promptly by themselves. */
export function tuneListScheduling(): void {}
