/**
 * Falls back to the page's own origin, so there is an address even without the variable.
 */
export const devServerOrigin: string = process.env.EXPO_PUBLIC_DEV_SERVER || window.location.origin;
