/**
 * Makes a queue whose jobs run one at a time, in the order given. A failing job holds up no other.
 * With several places the jobs are dealt out to them, and as many run at once.
 */
export function createTurns(places = 1) {
  const last: Promise<unknown>[] = [];
  let count = 0;
  return <Result>(job: () => Result | Promise<Result>): Promise<Result> => {
    const place = count++ % places;
    const result = Promise.resolve(last[place]).then(job);
    last[place] = result.catch(() => undefined);
    return result;
  };
}
