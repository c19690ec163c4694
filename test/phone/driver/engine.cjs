// Stands in for Hermes: an empty V8 context with only the globals that Hermes has. Runs the bundle that it is
// given, and asks the driver over file descriptor 3.
const fs = require("node:fs");
const vm = require("node:vm");

const chunk = Buffer.alloc(1 << 20);

/** @param {string} line */
function exchange(line) {
  fs.writeFileSync(3, `${line}\n`);
  const parts = [];
  for (;;) {
    const size = fs.readSync(3, chunk);
    if (size === 0) process.exit();
    parts.push(Buffer.from(chunk.subarray(0, size)));
    if (chunk[size - 1] === 10) return Buffer.concat(parts).toString();
  }
}

/** Where `console` sends its texts. The driver judges by the level. */
const LEVELS = ["log", "log", "warning", "error"];
/** @type {(text: string, level: number) => void} */
const log = (text, level) => {
  if (level > 1)
    exchange(JSON.stringify({ name: "report", args: [LEVELS[level], text + context.__drawnBy()] }));
};

const context = vm.createContext(vm.constants.DONT_CONTEXTIFY);
Object.assign(context, {
  __exchange: exchange,
  __drawnBy: () => "",
  nativeLoggingHook: log,
  atob,
  btoa,
  TextEncoder,
  HermesInternal: {
    hasPromise: () => true,
    enablePromiseRejectionTracker() {},
    getRuntimeProperties: () => ({}),
  },
});

/** What V8 has and the phones' Hermes lacks. `tsconfig.json` keeps the same out of the app. */
const MISSING = {
  globalThis: ["console", "FinalizationRegistry", "Iterator", "WebAssembly"],
  "Array.prototype": ["toSorted"],
  Array: ["fromAsync"],
  Object: ["groupBy"],
  Map: ["groupBy"],
  RegExp: ["escape"],
  Intl: ["Segmenter", "PluralRules", "RelativeTimeFormat", "ListFormat", "DisplayNames", "Locale"],
};
for (const [owner, names] of Object.entries(MISSING))
  for (const name of names) vm.runInContext(`delete ${owner}.${name}`, context);

const [, , bundle = ""] = process.argv;
process.on("unhandledRejection", (error) => context.__uncaught(error));
vm.runInContext(`var global = globalThis;\n${fs.readFileSync(bundle, "utf8")}`, context, {
  filename: "bundle",
  lineOffset: -1,
});
(function loop() {
  context.__turn();
  setImmediate(loop);
})();
