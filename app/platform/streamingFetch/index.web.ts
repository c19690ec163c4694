/**
 * Looks up the global `fetch` at each call; a browser's already streams.
 */
export const streamingFetch: typeof fetch = (input, init) => fetch(input, init);
