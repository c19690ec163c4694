import { scenePicture } from "../../devserver/pictures/names";
import type { DevServer } from "../../devserver/startDevServer";

/** One of the server's drawn pictures as a file for `app.pickFile`. */
export async function demoPicture(server: DevServer, name = scenePicture("lake")) {
  const bytes = await server.files.read(name);
  if (!bytes) throw new Error(`The server has no picture "${name}".`);
  return { name, mimeType: "image/png", buffer: Buffer.from(bytes) };
}
