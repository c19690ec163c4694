// npm start -- [--port 4000] [--lan] [--reset]
//   --lan    also listens on the local network, for phones
//   --reset  forgets what was done in earlier runs and starts from the demo data
import { spawn } from "node:child_process";
import { rmSync } from "node:fs";
import { createServer } from "node:net";
import { networkInterfaces } from "node:os";
import { join } from "node:path";
import { parseArgs } from "node:util";
import { listen } from "./core/listen";
import { askedSeeds } from "./core/seededRandom";
import { DEMO, DEMO_PASSWORD } from "./members/demoMembers";
import { startDevServer } from "./startDevServer";

const PROJECT = join(__dirname, "..");
const DATA_FOLDER = join(PROJECT, ".devserver");
const CHAT_PORT = 5222;
const METRO_PORT = 8081;

async function freePortFrom(port: number): Promise<number> {
  const probe = await listen(createServer(), "0.0.0.0", port);
  await probe.close();
  return probe.port;
}

function lanAddress(): string {
  const addresses = Object.values(networkInterfaces()).flat();
  const address = addresses.find((entry) => entry?.family === "IPv4" && !entry.internal)?.address;
  if (!address) throw new Error("--lan needs a network, but this machine is on none.");
  return address;
}

function startMetro(port: number, lan: boolean, settings: Record<string, string>) {
  const parameters = ["start", "--port", String(port), ...(lan ? [] : ["--localhost"])];
  return spawn(process.execPath, [require.resolve("expo/bin/cli"), ...parameters], {
    cwd: PROJECT,
    stdio: ["ignore", "pipe", "inherit"],
    env: {
      ...process.env,
      ...settings,
      // Under CI=true Metro would not watch the files.
      CI: "0",
      EXPO_NO_TELEMETRY: "1",
      EXPO_NO_TYPESCRIPT_SETUP: "1",
      EXPO_OFFLINE: "1",
      // Or Metro would download the desktop debugger.
      EXPO_UNSTABLE_HEADLESS: "1",
    },
  });
}

async function main() {
  const { values } = parseArgs({
    options: {
      port: { type: "string", default: process.env.PORT || "4000" },
      lan: { type: "boolean", default: false },
      reset: { type: "boolean", default: false },
    },
  });
  const port = Number(values.port);
  if (values.reset) rmSync(DATA_FOLDER, { recursive: true, force: true });

  const metroPort = await freePortFrom(METRO_PORT);
  const server = await startDevServer({
    host: values.lan ? lanAddress() : undefined,
    ports: { web: port, second: port + 1, chat: CHAT_PORT },
    dataFolder: DATA_FOLDER,
    app: { metroPort },
    ...askedSeeds(),
  });
  const metro = startMetro(metroPort, values.lan, {
    // A browser finds the server at its page's origin; a phone has to be told.
    ...(values.lan && { EXPO_PUBLIC_DEV_SERVER: server.origin }),
    EXPO_PUBLIC_CHAT_PORT: String(server.chatPort),
  });
  // Of Metro's own output only the bundling news matter; its address would mislead.
  metro.stdout.on("data", (chunk) => {
    if (/Bundl(ed|ing)|ERROR|WARN|LOG/.test(chunk)) process.stdout.write(chunk);
  });
  metro.on("exit", (code) => void server.close().then(() => process.exit(code ?? 0)));
  process.on("exit", () => metro.kill());
  for (const signal of ["SIGINT", "SIGTERM", "SIGHUP"]) process.on(signal, () => metro.kill());

  if (!server.origin.endsWith(`:${port}`))
    console.log(`Port ${port} is taken, so the next free one is used.`);
  console.log(`
  zarnel is running at ${server.origin}

  Sign in as ${DEMO.amira} or ${DEMO.ben} with the password ${DEMO_PASSWORD}.
  The page lists more members. Ctrl-C stops everything.
`);
}

main().catch((error: Error) => {
  console.error(error.message);
  process.exit(1);
});
