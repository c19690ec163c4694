/**
 * Makes a queue whose jobs start in the order given, one at a time or as many as there are places. A failing job
 * holds up no other.
 */
export function createTurns(places = 1) {
  const waiting: (() => void)[] = [];
  let free = places;
  return async <Result>(job: () => Result | Promise<Result>): Promise<Result> => {
    if (free > 0) free--;
    // Whoever is done hands the place on.
    else await new Promise<void>((resolve) => waiting.push(resolve));
    // Never within the caller's own turn.
    await undefined;
    try {
      return await job();
    } finally {
      const next = waiting.shift();
      if (next) next();
      else free++;
    }
  };
}
