/** A browser otherwise reports a press only after 50 ms, and a quicker click not at all. */
export const reportsEveryPress: object = { delayPressIn: 0 };
