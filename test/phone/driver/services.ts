/*
 * Does for the phone's doubles what needs a real machine: files, SQLite, TCP, HTTP and stored
 * values. Each key of the object that createServices returns is a request that can be called by
 * name, and bytes travel as base64 text. Databases and sockets stay here, and requests name them
 * by number. News of a socket goes out through emit and not as an answer. At the end, close() lets
 * go of the sockets and databases.
 */
import { createHash, randomUUID } from "node:crypto";
import * as fs from "node:fs";
import { connect, type Socket } from "node:net";
import { join } from "node:path";
import { fileURLToPath, pathToFileURL } from "node:url";
import Database from "better-sqlite3";
import { zipServices } from "./zip";

/** What a phone keeps when the app ends. */
export interface Storage {
  /** The folder that holds the app's files and databases. */
  home: string;
  values: Map<string, string>;
  secrets: Map<string, string>;
  /** Each read of a value or secret is answered only then. */
  untilRead?(key: string): Promise<void>;
}

/** The address that a bundle built without settings uses. Requests to it go to the test's own server. */
export const BUNDLED_ORIGIN = "http://localhost:4000";
/**
 * Read once from a path relative to the working directory, so the tests have to start in the
 * folder that holds app.
 */
const PICTURE = fs.readFileSync("app/assets/icon/notification-icon.png");

interface HttpRequest {
  url: string;
  method: string;
  headers: [string, string][];
  text?: string;
  base64?: string;
}

/** What the doubles inside the phone ask of the outside: files, SQLite, TCP, HTTP and stored values. */
export function createServices(
  { home, values, secrets, untilRead }: Storage,
  server: { url: string; chatPort: number },
  emit: (name: string, event: object) => void,
) {
  // A database's id is its index here. A closed one keeps its place, or the ids after it would
  // point to the wrong database.
  const databases: Database.Database[] = [];
  const sockets = new Map<number, Socket>();
  for (const folder of ["cache", "files/SQLite"]) fs.mkdirSync(join(home, folder), { recursive: true });
  const database = (id: number) => databases[id] as Database.Database;
  // The app names files by URL, while Node's calls here get paths. An address that isn't a file
  // URL throws.
  const at = fileURLToPath;

  async function request(url: string, init: RequestInit) {
    if (url.includes(".bugsnag.")) return new Response("");
    if (!url.startsWith(BUNDLED_ORIGIN)) throw new Error(`Unable to resolve host: ${url}`);
    return fetch(url.replace(BUNDLED_ORIGIN, server.url), init);
  }

  return {
    ...zipServices,
    close() {
      for (const socket of sockets.values()) socket.destroy();
      for (const open of databases) open.close();
    },
    echo: (value?: unknown) => value,
    sleep: (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms)),
    uuid: () => randomUUID(),
    sha256: (text: string) => createHash("sha256").update(text).digest("hex"),
    picture: () => PICTURE.toString("base64"),
    pictureFile() {
      const path = join(home, "cache", `${randomUUID()}.png`);
      fs.writeFileSync(path, PICTURE);
      return pathToFileURL(path).href;
    },

    async "store.multiGet"(keys: string[]) {
      // Taken before the wait: a value that is set while the read is held back doesn't show in the
      // answer. A key without a value gives null.
      const rows = keys.map((key) => [key, values.get(key) ?? null] as const);
      await Promise.all(keys.map((key) => untilRead?.(key)));
      return rows;
    },
    "store.multiSet"(pairs: [string, string][]) {
      for (const [key, value] of pairs) values.set(key, value);
    },
    "store.size": () => [...values].reduce((sum, [key, value]) => sum + key.length + value.length, 0),
    "store.multiRemove"(keys: string[]) {
      for (const key of keys) values.delete(key);
    },
    "store.getAllKeys": () => [...values.keys()],
    "store.clear": () => values.clear(),
    async "secret.get"(key: string) {
      const secret = secrets.get(key) ?? null;
      await untilRead?.(key);
      return secret;
    },
    "secret.set"(key: string, value?: string) {
      // A call without a value removes the secret; an empty string is stored.
      if (value === undefined) secrets.delete(key);
      else secrets.set(key, value);
    },

    "fs.info"(uri: string) {
      // A missing path gives no stat instead of an error, so exists is false and isDirectory is
      // null, neither true nor false.
      const stat = fs.statSync(at(uri), { throwIfNoEntry: false });
      return {
        exists: Boolean(stat),
        isDirectory: stat?.isDirectory() ?? null,
        size: stat?.size,
        modified: stat?.mtimeMs,
      };
    },
    "fs.read": (uri: string) => fs.readFileSync(at(uri), "base64"),
    "fs.write": (uri: string, base64: string, append?: boolean) =>
      fs.writeFileSync(at(uri), base64, { encoding: "base64", flag: append ? "a" : "w" }),
    "fs.copy": (from: string, to: string) => fs.copyFileSync(at(from), at(to)),
    "fs.move": (from: string, to: string) => fs.renameSync(at(from), at(to)),
    "fs.remove": (uri: string) => fs.rmSync(at(uri), { recursive: true }),
    "fs.makeDir": (uri: string) => void fs.mkdirSync(at(uri), { recursive: true }),
    "fs.list": (uri: string) =>
      fs.readdirSync(at(uri), { withFileTypes: true }).map((entry) => ({
        isDirectory: entry.isDirectory(),
        uri: pathToFileURL(join(at(uri), entry.name)).href,
      })),

    "sql.open"(path: string, image?: string) {
      const file = path === ":memory:" ? path : join(home, path);
      // push returns the new length, so the first database gets id 0. With an image the database
      // lives in memory, made from those bytes, and the path isn't used.
      return databases.push(new Database(image ? Buffer.from(image, "base64") : file)) - 1;
    },
    "sql.exec": (id: number, source: string) => void database(id).exec(source),
    "sql.run"(id: number, source: string, given: unknown[]) {
      const statement = database(id).prepare(source);
      // better-sqlite3 refuses run() for a statement that returns rows and all() for one that
      // doesn't, so each kind takes its own way.
      if (!statement.reader) {
        const { changes, lastInsertRowid } = statement.run(given);
        return { columns: [], rows: [], changes, lastInsertRowId: Number(lastInsertRowid) };
      }
      // Rows come as arrays in the order of columns, so two columns of the same name both survive.
      const columns = statement.columns().map(({ name }) => name);
      return { columns, rows: statement.raw().all(given), changes: 0, lastInsertRowId: 0 };
    },
    "sql.close": (id: number) => void database(id).close(),
    "sql.serialize": (id: number, attached: string) =>
      database(id).serialize({ attached }).toString("base64"),
    async "sql.backup"(to: number, from: number, attached: string) {
      if (database(to).memory) {
        // The library itself copies into files only.
        database(to).close();
        // The copy takes the old one's place in the list, so the phone's id stays valid.
        databases[to] = new Database(database(from).serialize({ attached }));
        return;
      }
      const options = { attached, progress: () => 1000 };
      await database(from).backup(database(to).name, options);
    },
    "sql.delete"(path: string) {
      // Only databases that are still open count; a closed one in the list doesn't block the
      // deletion of its file.
      if (databases.some(({ open, name }) => open && name === join(home, path)))
        throw new Error("Unable to delete a database that is currently open");
      fs.rmSync(join(home, path));
    },

    "tcp.connect"(id: number) {
      const socket = connect(server.chatPort, "127.0.0.1", () => emit("connect", { id, connection: {} }));
      socket.on("data", (data) => emit("data", { id, data: data.toString("base64") }));
      // Without a listener, Node would throw a socket's error and end the process. A close event
      // follows it.
      socket.on("error", (error) => emit("error", { id, error: error.message }));
      socket.on("close", () => emit("close", { id }));
      sockets.set(id, socket);
    },
    "tcp.write": (id: number, base64: string, msgId: number) =>
      void sockets.get(id)?.write(base64, "base64", () => emit("written", { id, msgId })),
    "tcp.destroy": (id: number) => void sockets.get(id)?.destroy(),

    async http({ url, method, headers, text, base64 }: HttpRequest) {
      // Text goes first, even when it is empty. An empty base64 string means no body.
      const body = text ?? (base64 ? Buffer.from(base64, "base64") : undefined);
      const response = await request(url, { method, headers, body });
      // The bytes are read once and given in both forms, since decoding to text would spoil binary
      // content.
      const received = Buffer.from(await response.arrayBuffer());
      return {
        url,
        status: response.status,
        headers: [...response.headers],
        text: received.toString(),
        base64: received.toString("base64"),
      };
    },
    async download(url: string, uri: string, headers?: Record<string, string>) {
      const response = await request(url, { headers: headers ?? {} });
      // Thrown before the write, so a failed download leaves no error page in the file.
      if (!response.ok) throw new Error(`response has status: ${response.status}`);
      fs.writeFileSync(at(uri), Buffer.from(await response.arrayBuffer()));
      return uri;
    },
    async upload(url: string, uri: string, { headers }: { headers: Record<string, string> }) {
      // The file's bytes are the whole body. A bad status is returned here and not thrown as in
      // download.
      const response = await request(url, { method: "POST", headers, body: fs.readFileSync(at(uri)) });
      return {
        status: response.status,
        body: await response.text(),
        headers: Object.fromEntries(response.headers),
      };
    },
  };
}
