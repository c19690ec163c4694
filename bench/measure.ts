import { appendFileSync } from "node:fs";

/** One line of the table that `npm run bench` prints. */
export interface Result {
  work: string;
  against: string;
  figure: number;
  floor: number;
  unit: string;
  /** The target for figure ÷ floor. */
  atMost: number;
}

export function report(result: Result): void {
  const file = process.env.BENCH_RESULTS;
  if (!file) throw new Error('Start the benchmarks with "npm run bench".');
  appendFileSync(file, `${JSON.stringify(result)}\n`);
}

/** Milliseconds for one run of the work, as the mean of so many. */
export async function timed(work: () => Promise<unknown>, runs = 1): Promise<number> {
  const start = performance.now();
  for (let run = 0; run < runs; run++) await work();
  return (performance.now() - start) / runs;
}

/** Figure and floor take turns and each keeps its best time, so that a busy spell favours neither. */
export async function bestOf(rounds: number, times: Record<"figure" | "floor", () => Promise<number>>) {
  const best = { figure: Infinity, floor: Infinity, unit: "ms" };
  for (let round = 0; round < rounds; round++) {
    best.floor = Math.min(best.floor, await times.floor());
    best.figure = Math.min(best.figure, await times.figure());
  }
  return best;
}
