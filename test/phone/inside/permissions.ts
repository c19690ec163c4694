// What the member answers when the app asks for a permission.
import { leaveApp } from "./eventLoop";
import { isIos, later, settings } from "./host";

const { refuses, explanations, allowsOnlyApproximate } = settings;
/** Android wants a permission explained that was refused once. */
const wasRefused = !isIos && explanations !== undefined;
const allowed = new Set<string>();

export const holdsPermission = (name: string) => !refuses && (!wasRefused || allowed.has(name));
export const wantsExplanation = (name: string) => wasRefused && !holdsPermission(name);

/** Android puts the question for a position until the precise one is allowed. */
const isSettled = (name: string) =>
  holdsPermission(name) && (isIos || !allowsOnlyApproximate || !name.includes("Foreground"));

export async function requestPermission(name: string) {
  if (isSettled(name)) return true;
  await later("called", "permission", [name]);
  await leaveApp(100);
  allowed.add(name);
  return !refuses;
}
