/** Keeps the end of a drag from counting as a tap. A phone does that by itself. */
export function suppressNextTap(): void {}
