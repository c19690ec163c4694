/** Makes a queue whose jobs run one at a time, in the order given. A failing job holds up no other. */
export function createTurns() {
  let last: Promise<unknown> = Promise.resolve();
  return <Result>(job: () => Result | Promise<Result>): Promise<Result> => {
    const result = last.then(job);
    last = result.catch(() => undefined);
    return result;
  };
}
