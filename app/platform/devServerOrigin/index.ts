/** The development server's address when the app was served by it; a phone is told through its settings. */
export const devServerOrigin: string | undefined = process.env.EXPO_PUBLIC_DEV_SERVER || undefined;
