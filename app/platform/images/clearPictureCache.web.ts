/** The browser's cache is its own. */
export async function clearPictureCache(): Promise<void> {}
