/** Spread on a `Pressable` whose `onPressIn` and `onPressOut` count. A phone reports even the shortest touch. */
export const reportsEveryPress: object = {};
