// Installs what a command lacks: the packages and, for "sqlite", the SQLite that the tests run on.
import { installPackages, installSqlite } from "./lib/install.mjs";
import { giveUp } from "./lib/run.mjs";

// npm says nothing meanwhile, and some CI services end what is silent for ten minutes.
setInterval(() => console.log("Still installing…"), 30_000).unref();
await installPackages().catch(giveUp);
if (process.argv.includes("sqlite")) await installSqlite().catch(giveUp);
