import { setFlagsFromString } from "node:v8";
import { expect, it } from "vitest";
import { swellingTexts } from "./mutations";
import { READERS } from "./readers";

// Phones interpret, so this does too: what `node --jitless` stands for, which can't be had for one test file.
for (const flag of ["--regexp-interpret-all", "--no-opt", "--no-sparkplug", "--no-maglev"])
  setFlagsFromString(flag);
searchFromStart();

/**
 * V8 looks for an expression that ends in "$" at the end of the text, and other engines in all of it. A text's end in
 * other words makes V8 do the same.
 */
function searchFromStart() {
  const { exec } = RegExp.prototype;
  const twins = new Map<string, RegExp>();
  RegExp.prototype.exec = function (text) {
    const { source, flags } = this;
    let twin = twins.get(`${flags}/${source}`);
    if (!twin) {
      const endsText = source.endsWith("$") && !source.endsWith("\\$") && !flags.includes("m");
      twin = new RegExp(endsText ? `${source.slice(0, -1)}(?![^])` : source, flags);
      twins.set(`${flags}/${source}`, twin);
    }
    twin.lastIndex = this.lastIndex;
    const match = exec.call(twin, text);
    this.lastIndex = twin.lastIndex;
    return match;
  };
}

/** Each takes a sound reader eight times as long as the one before, and one that starts over up to 64 times. */
const LENGTHS = [125, 1_000, 8_000, 64_000];
const SUSPICIOUS_GROWTH = 12;
const MOST_GROWTH = 30;
const QUICK_MS = 0.5;
/** Some machines count the processor's time in steps of 10 ms, so that less of it tells little. */
const TELLING_MS = 100;

// Only the processor's time is judged, however long a busy machine takes over it.
it.each(READERS)(
  "takes no longer over %s than its length explains",
  { timeout: 300_000 },
  (_name, samples, read) => {
    /** A quick reading is repeated until it has taken this long, and counts for its share. */
    const timeOf = (text: string, atLeast = 0) => {
      const start = process.cpuUsage();
      for (let readings = 1; ; readings++) {
        read(text);
        const { user, system } = process.cpuUsage(start);
        const time = (user + system) / 1_000;
        if (time >= atLeast) return time / readings;
      }
    };
    // Whatever else the machine does can slow one run down.
    const bestOf = (text: string) => Math.min(...[1, 2, 3].map(() => timeOf(text, TELLING_MS)));

    for (const { unit, swollenTo } of swellingTexts(samples)) {
      let [shorter, before, growth] = ["", 0, 0];
      for (const length of LENGTHS) {
        // The last length costs the most, and tells something new only of these.
        if (length === LENGTHS.at(-1) && before > QUICK_MS && growth < SUSPICIOUS_GROWTH) break;
        const text = swollenTo(length);
        const time = timeOf(text);
        growth = time / before;
        if (time >= TELLING_MS && growth > MOST_GROWTH)
          expect(bestOf(text) / bestOf(shorter), JSON.stringify(unit)).toBeLessThan(MOST_GROWTH);
        [shorter, before] = [text, time];
      }
    }
  },
);
