// Installs what a command lacks before it starts: the packages, and with "sqlite" also that, built for the tests.
import { installPackages, installSqlite } from "./lib/install.mjs";
import { giveUp } from "./lib/run.mjs";

await installPackages().catch(giveUp);
if (process.argv.includes("sqlite")) await installSqlite().catch(giveUp);
