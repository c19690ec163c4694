import { tool } from "./project.mjs";

/**
 * A pattern for the paths of a folder's files that have the name in them, or are it. Unlike the bare name, it never
 * matches the folder that the project lies in.
 * @param {string} folder
 * @param {string} name
 */
export const pathsWith = (folder, name) =>
  `(?=/${folder}/[^/]*$).*${name.replace(new RegExp(`^.*(?=${folder}(/|$))`), "")}`;

/**
 * The command that runs the journeys with one of these names.
 * @param {string[]} names
 * @param {string[]} options
 */
export const playwright = (names, ...options) =>
  tool("@playwright/test", "test", ...names.map((name) => pathsWith("e2e", name)), ...options);
