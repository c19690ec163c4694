/** Whether `Animated` can run off the script thread. */
export const useNativeDriver: boolean = true;
