export type Random = (from: number, to: number) => number;

/** The same seed always gives the same numbers. */
export function seededRandom(seed: number): Random {
  let value = (seed + 1) * 48_271;
  return (from, to) => {
    value = (value * 48_271) % 2_147_483_647;
    return from + (value / 2_147_483_647) * (to - from);
  };
}

/** The seeds that the developer asks for: of a slow network (`Lag`), and of another server's way to answer (`Dialect`). */
export const askedSeeds = () => ({
  lag: askedSeed("DEV_SERVER_LAG"),
  dialect: askedSeed("DEV_SERVER_DIALECT"),
});

function askedSeed(name: string): number | undefined {
  const asked = process.env[name];
  if (!asked) return undefined;
  if (/^\d{1,9}$/.test(asked)) return Number(asked);
  throw new Error(`${name} is a seed, a whole number such as 1.`);
}
