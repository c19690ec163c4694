// `npm run lint`: Biome's rules, and the order in which the app's folders may import each other.
import { checkImportOrder } from "./lib/importOrder.mjs";
import { tool } from "./lib/project.mjs";
import { run } from "./lib/run.mjs";

const { ok } = await run(tool("@biomejs/biome", "check", ...process.argv.slice(2)), { live: true });
const order = checkImportOrder();
if (!order.ok) console.error(`\n${order.output}`);
process.exitCode = ok && order.ok ? 0 : 1;
