import fc from "fast-check";

/** The same cases on every run, unless `FUZZ_SEED` asks for others or `FUZZ_EFFORT` for a multiple of them. */
export const runs = (count: number) => ({
  seed: Number(process.env.FUZZ_SEED ?? 1),
  numRuns: count * Number(process.env.FUZZ_EFFORT ?? 1),
});

// biome-ignore format: a table reads better in rows
const TRAPS = [
  "..", "../../kept.txt", "/documents/kept.txt", "/", "\\", "\0", "|", "%", "%2e%2e/", "?", "&", "=", "#", ":", ";",
  "'", '"', "' OR 1=1 --", "<", ">", "<a>", "</", "&#0;", "&#x110000;", "<![CDATA[", "{", "}", "[", "\r", "\n", " ",
  "$&", "file:", "javascript:", "\ud800", "😀", "-1", "1e999", "a", ".",
  ...Object.getOwnPropertyNames(Object.prototype),
];

const trap = fc.constantFrom(...TRAPS);
const anyText = fc.oneof(trap, fc.string({ unit: trap }), fc.string({ unit: "binary" }));

/** Any value that JSON can carry, leaning towards the awkward ones. */
export const junk: fc.Arbitrary<unknown> = fc.oneof(
  anyText,
  fc.constantFrom(null, "", 0, -1, 1.5, 1e308, true, [], [null], {}, { toString: 1 }),
  fc.jsonValue({ maxDepth: 2 }),
);

/** A text with a few stretches cut out or overwritten. */
function editedText(sample: string, insert: fc.Arbitrary<string>, maxLength = 4) {
  const edit = fc.tuple(fc.nat(sample.length), fc.constantFrom(0, 0, 1, 5, 1_000), insert);
  return fc
    .array(fc.noBias(edit), { minLength: 1, maxLength })
    .map((edits) =>
      edits.reduce((text, [at, cut, added]) => text.slice(0, at) + added + text.slice(at + cut), sample),
    );
}

/** Damaged copies of the samples, and texts that have nothing to do with them. */
export const mutatedText = (...samples: string[]) =>
  fc.oneof(anyText, ...samples.map((sample) => editedText(sample, anyText)));

/** The samples with one long repetition, on which a reader that backtracks or recurses gives itself away. */
export const swollenText = (...samples: string[]) => {
  const repetition = fc
    .string({ unit: trap, minLength: 1, maxLength: 2 })
    .map((unit) => "".padEnd(100_000, unit));
  return fc.oneof(...samples.map((sample) => editedText(sample, repetition, 1)));
};

const PIECE = /<[^>]*>|[&#%]\w+;?|[a-z\d]+|./gis;

/**
 * The samples with one repetition of any length, on which a reader that backtracks or starts over gives itself away. What
 * is repeated are the samples' own pieces, alone and in pairs.
 */
export function swellingTexts(samples: string[]) {
  const cut = samples.map((sample) => sample.match(PIECE) ?? []);
  // One letter does for any word.
  const short = (piece = "") => (/^[a-z\d]/i.test(piece) ? "a" : piece);
  const own = cut.flatMap((pieces) =>
    pieces.flatMap((piece, index) => [short(piece), short(piece) + short(pieces[index + 1])]),
  );
  const units = [...new Set(own)];
  const places = fc
    .constantFrom(...cut)
    .chain((pieces) => fc.tuple(fc.constant(pieces), fc.nat(pieces.length)));
  const sampled = fc.sample(fc.noBias(places), runs(units.length));
  return sampled.map(([pieces, at], index) => {
    const unit = units[index % units.length] ?? "";
    const [before, after] = [pieces.slice(0, at).join(""), pieces.slice(at).join("")];
    return { unit, swollenTo: (length: number) => before + "".padEnd(length, unit) + after };
  });
}

/** Copies of a JSON value in which some parts, at any depth, are missing, damaged or of another type. */
export function mutated(sample: unknown): fc.Arbitrary<unknown> {
  const part = (value: unknown) =>
    fc.oneof(
      { weight: 12, arbitrary: mutated(value) },
      { weight: 1, arbitrary: fc.constant(undefined) },
      { weight: 2, arbitrary: junk },
      { weight: 1, arbitrary: typeof value === "string" ? mutatedText(value) : junk },
    );
  if (Array.isArray(sample)) return fc.tuple(...sample.map(part));
  if (typeof sample !== "object" || sample === null) return fc.constant(sample);
  return fc.record(Object.fromEntries(Object.entries(sample).map(([name, value]) => [name, part(value)])));
}

export const mutatedJson = (...samples: unknown[]) =>
  fc.noBias(fc.oneof(...samples.map(mutated))).map((value) => JSON.stringify(value));

/** Bytes with a few of them overwritten, or cut short. */
export function mutatedBytes(sample: Uint8Array) {
  const place = fc.noBias(fc.nat(sample.length - 1));
  return fc.oneof(
    place.map((length) => sample.slice(0, length)),
    fc.array(fc.tuple(place, fc.nat(255)), { minLength: 1 }).map((edits) => {
      const bytes = sample.slice();
      for (const [at, value] of edits) bytes[at] = value;
      return bytes;
    }),
  );
}
