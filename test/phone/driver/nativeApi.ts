/*
 * Searches the native sources of the installed Expo packages with patterns and lists the
 * functions, props and events that they declare. Nothing is compiled, so only declarations written
 * in the expected form are found.
 */
import { existsSync, readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";

const all = (text: string, pattern: RegExp) => [...text.matchAll(pattern)];
/** Each function's name, with whether it is asynchronous. */
type Functions = Record<string, boolean>;

/**
 * `AsyncFunction("open")` gives `open: true` and `Function("close")` gives `close: false`. Of two
 * with the same name, the last one counts.
 */
const functionsIn = (text: string): Functions =>
  Object.fromEntries(
    all(text, /\b(?:Static)?(Async)?Function(?:<[^(]*>)?\(\s*"(\w+)"/g).map(([, isAsync, name]) => [
      name,
      Boolean(isAsync),
    ]),
  );

export interface NativeApi {
  functions: Functions;
  /** What takes a whole number: fields of records, and functions by themselves. */
  wholeNumbers: string[];
  viewFunctions: Functions;
  props: string[];
  events: string[];
}

/** The Expo modules that one system has, read from the installed Kotlin or Swift. */
export function readNativeApi(os: "android" | "ios") {
  const modules: Record<string, NativeApi> = {};
  for (const name of readdirSync("node_modules").filter((name) => /^expo(-|$)/.test(name))) {
    const folder = join("node_modules", name, os === "ios" ? "ios" : "android/src/main");
    // Passes over Expo's own module tooling and packages without code for this system.
    if (name.startsWith("expo-modules-") || !existsSync(folder)) continue;
    const sources = (readdirSync(folder, { recursive: true }) as string[])
      .filter((file) => /\.(kt|swift)$/.test(file) && !file.includes("Tests/"))
      .map((file) => readFileSync(join(folder, file), "utf8"));
    // A package is read as one text, so all modules named in it share a single entry, with the
    // functions of each.
    const text = sources.join("\n");
    const api: NativeApi = {
      functions: functionsIn(text),
      wholeNumbers: all(
        text,
        /\bvar (\w+): \[?U?Int\d*\b|Function\("(\w+)"\) \{ \([^)\n]*: \[?U?Int\d*\b/g,
      ).flatMap(([, field, name]) => field ?? name ?? []),
      viewFunctions: Object.fromEntries(
        all(text, /AsyncFunction\("(\w+)"\)[^\n]*\bview\b/g).map(([, name]) => [name, true]),
      ),
      props: all(text, /\bProp(?:<[^(]*>)?\(\s*"(\w+)"/g).map(([, prop = ""]) => prop),
      events: all(text, /"(on[A-Z]\w+)"/g).map(([, event = ""]) => event),
    };
    // Kotlin and Swift name a module by `Name("…")`, or by an assignment to `moduleName`. A
    // package that has neither is left out.
    for (const [, module = ""] of all(text, /(?:\bName\(|\bmoduleName = )"(\w+)"/g)) modules[module] = api;
  }
  return modules;
}
