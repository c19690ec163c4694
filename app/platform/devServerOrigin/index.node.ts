/**
 * Takes the development server's address from the environment; an unset or empty variable gives
 * undefined.
 */
export const devServerOrigin: string | undefined = process.env.EXPO_PUBLIC_DEV_SERVER || undefined;
