import { setTimeout as sleep } from "node:timers/promises";
import { type Random, seededRandom } from "./seededRandom";

const SHORTEST_MS = 20;
const LONGEST_MS = 400;

/** The seed that the developer asks for with `DEV_SERVER_LAG`, if any. */
export function askedLag(): number | undefined {
  const { DEV_SERVER_LAG } = process.env;
  if (!DEV_SERVER_LAG) return undefined;
  if (/^\d{1,9}$/.test(DEV_SERVER_LAG)) return Number(DEV_SERVER_LAG);
  throw new Error("DEV_SERVER_LAG is a seed, a whole number such as 1.");
}

/** A slow network: whatever travels to or from the server takes a while, drawn from a seed. */
export class Lag {
  private random?: Random;

  constructor(seed?: number) {
    this.set(seed);
  }

  /** Without a seed the network is fast again. */
  set(seed?: number) {
    this.random = seed === undefined ? undefined : seededRandom(seed);
  }

  /** One journey over the network. Two that begin together may end in either order. */
  async pass() {
    if (this.random) await sleep(this.random(SHORTEST_MS, LONGEST_MS), undefined, { ref: false });
  }

  /** One direction of a connection: what is handed to the result arrives late, but in order. */
  inOrder() {
    let underWay = 0;
    let last = Promise.resolve();
    return (arrive: () => void) => {
      if (!this.random && underWay === 0) return arrive();
      const passed = this.pass();
      underWay += 1;
      last = last.then(async () => {
        await passed;
        underWay -= 1;
        arrive();
      });
    };
  }
}
