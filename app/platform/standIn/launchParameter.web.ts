const parameters = new URLSearchParams(typeof window === "undefined" ? "" : window.location.search);

/** A query parameter of the address that the page was opened with. */
export const launchParameter = (name: string): string | null => parameters.get(name);
