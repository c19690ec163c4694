import { tool } from "./project.mjs";

/**
 * The command that runs the journeys whose file has one of the names in it, be it with the folder or without.
 * @param {string[]} names
 * @param {string[]} options
 */
export function playwright(names, ...options) {
  // Playwright looks at whole paths, in which the project's own folder could match.
  const files = names.map((name) => `/e2e/[^/]*${name.replace(/^.*e2e\//, "")}`);
  return tool("@playwright/test", "test", ...files, ...options);
}
