import { type DevServer, startDevServer } from "../devserver/startDevServer";

/** Runs the work against a fresh server that delivers this build. */
export async function withServer(folder: string | undefined, work: (server: DevServer) => Promise<void>) {
  if (!folder) throw new Error('Start the benchmarks with "npm run bench".');
  const server = await startDevServer({ app: { folder } });
  server.state.heldPackets = {};
  await work(server).finally(server.close);
}
