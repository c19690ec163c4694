export type Random = (from: number, to: number) => number;

/** The same seed always gives the same numbers. */
export function seededRandom(seed: number): Random {
  let value = (seed + 1) * 48_271;
  return (from, to) => {
    value = (value * 48_271) % 2_147_483_647;
    return from + (value / 2_147_483_647) * (to - from);
  };
}
