/** @typedef {import("./tally.mjs").Outcome} Outcome */
/** @typedef {(line: string) => void} OnLine */

const { stdout } = process;
const inPlace = stdout.isTTY && process.env.TERM !== "dumb" && !process.env.CI;

/** The steps that are under way, and how far each is. */
const underWay = new Map();

if (inPlace) {
  const write = stdout.write.bind(stdout);
  // Whatever is printed takes the place of the line that tells how far it is.
  stdout.write = (/** @type {any[]} */ ...parameters) => {
    write("\r\x1b[K");
    return write(...parameters);
  };
}

function tellHowFar() {
  if (underWay.size === 0) return;
  const steps = [...underWay].map(([name, howFar]) => name + howFar).join(", ");
  const line = `… ${Math.round(process.uptime())} s: ${steps}`;
  if (inPlace) stdout.write(line.slice(0, (stdout.columns || 80) - 1));
  else console.log(line);
}
// Some CI services end what says nothing for ten minutes.
setInterval(tellHowFar, inPlace ? 1_000 : 30_000).unref();

/**
 * Does one step and tells how it went. `work` hands on what a test runner prints: "[3/40 files]" or "[3/40] file ›
 * title" says how far it is, and the rest is shown at once.
 * @param {string} name
 * @param {(onLine: OnLine) => Promise<Outcome>} work
 * @returns {Promise<Outcome>}
 */
export async function step(name, work) {
  const start = Date.now();
  underWay.set(name, "");
  /** @type {Outcome} */
  const outcome = await work((line) => {
    const [, howFar] = line.match(/^(\[\d+\/\d+( files)?\])( .+ › .+)?$/) ?? [];
    if (howFar) underWay.set(name, ` ${howFar}`);
    else console.log(line);
  }).catch((error) => ({ ok: false, output: error.message }));
  underWay.delete(name);
  if (!outcome.ok && outcome.output) console.log(`\n${outcome.output}`);
  const tests = outcome.counts ? `${outcome.counts.passed + outcome.counts.failed} run, ` : "";
  console.log(`${outcome.ok ? "✓" : "✗"} ${name} (${tests}${Math.round((Date.now() - start) / 1000)} s)`);
  return outcome;
}
