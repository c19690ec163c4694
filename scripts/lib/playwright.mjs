import { tool } from "./project.mjs";

/**
 * The command that runs the journeys whose path has one of the names in it, or is one of them.
 * @param {string[]} names
 * @param {string[]} options
 */
export function playwright(names, ...options) {
  // Playwright looks at whole paths, in which the project's own folder could match.
  const files = names.map((name) => `(?=/e2e/[^/]*$).*${name.replace(/^.*(?=e2e\/)/, "")}`);
  return tool("@playwright/test", "test", ...files, ...options);
}
