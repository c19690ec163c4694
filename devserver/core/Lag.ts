import { setTimeout as sleep } from "node:timers/promises";
import { type Random, seededRandom } from "./seededRandom";

const SHORTEST_MS = 20;
const LONGEST_MS = 400;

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
