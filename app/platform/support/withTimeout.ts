/** Rejects when the work has not settled in time. */
export function withTimeout<T>(work: Promise<T>, milliseconds: number): Promise<T> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error("Timed out")), milliseconds);
    work.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}
