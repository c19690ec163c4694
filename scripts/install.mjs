// Installs what a command lacks: the packages and, for "sqlite", the SQLite that the tests run on.
import { installPackages, installSqlite } from "./lib/install.mjs";
import { giveUp } from "./lib/run.mjs";

// By itself, npm says nothing until it has ended.
setInterval(() => console.log("Still installing…"), 30_000).unref();
await installPackages().catch(giveUp);
if (process.argv.includes("sqlite")) await installSqlite().catch(giveUp);
