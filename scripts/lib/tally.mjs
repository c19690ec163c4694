/**
 * @typedef {{ passed: number, failed: number }} Counts
 * @typedef {{ ok: boolean, output: string, counts?: Counts }} Outcome
 */

/**
 * Adds up the runners' counts. A step that failed without a failing test (lint, a bundle, a test
 * file that doesn't load) counts as one failure, so a red run never ends in "0 failed".
 * @param {Outcome[]} outcomes
 * @returns {Counts}
 */
export function tally(outcomes) {
  const total = { passed: 0, failed: 0 };
  for (const { ok, counts } of outcomes) {
    total.passed += counts?.passed ?? 0;
    total.failed += Math.max(counts?.failed ?? 0, ok ? 0 : 1);
  }
  return total;
}
