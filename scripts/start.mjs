// `npm start`: see devserver/main.ts for the options.
import { installPackages } from "./lib/install.mjs";
import { giveUp } from "./lib/run.mjs";

await installPackages().catch(giveUp);
// In this very process, so that nothing is left running when it ends.
await import("tsx");
await import("../devserver/main.ts");
