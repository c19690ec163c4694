import AsyncStorage from "@react-native-async-storage/async-storage";
import { CryptoDigestAlgorithm, digestStringAsync } from "expo-crypto";
import { files } from "@/platform/files";
import type { KeyValueStore } from "./types";

const FOLDER = `${files.documentDir}/Values`;
/** On Android a row of more than 2 MB can be written but not read, and all rows together may take 6 MB. */
const LONGEST_ROW = 100_000;
/** The row of a value that lies in a file. */
const IN_FILE = "in a file of its own";

const fileNameOf = (key: string) => digestStringAsync(CryptoDigestAlgorithm.SHA256, key);

/** The files there are, so that none is looked for behind each of the many short values. */
let names: Promise<Set<string>> | undefined;
function fileNames() {
  names ??= files.list(FOLDER).then((entries) => new Set(entries.map(({ name }) => name)));
  return names;
}

async function removeFile(key: string): Promise<void> {
  const known = await fileNames();
  if (known.size === 0) return;
  const name = await fileNameOf(key);
  if (known.delete(name)) await files.remove(`${FOLDER}/${name}`);
}

async function writeFile(key: string, value: string): Promise<void> {
  const name = await fileNameOf(key);
  // The old value stays whole if the app ends meanwhile.
  const written = files.temporaryPath(name);
  await files.writeText(written, value);
  await files.move(written, `${FOLDER}/${name}`);
  (await fileNames()).add(name);
}

/** The latest job of each key. Rows keep the order of their calls, which files would not. */
const latest = new Map<string, Promise<unknown>>();

function inTurn<Result>(key: string, job: () => Promise<Result>): Promise<Result> {
  const before = latest.get(key);
  const turn = before ? before.then(job, job) : job();
  latest.set(key, turn);
  const leave = () => void (latest.get(key) === turn && latest.delete(key));
  turn.then(leave, leave);
  return turn;
}

export const keyValueStore: KeyValueStore = {
  getItem: (key) =>
    inTurn(key, async () => {
      const row = await AsyncStorage.getItem(key);
      return row === IN_FILE ? files.readText(`${FOLDER}/${await fileNameOf(key)}`).catch(() => null) : row;
    }),
  setItem: (key, value) =>
    inTurn(key, async () => {
      if (value.length > LONGEST_ROW) {
        await writeFile(key, value);
        await AsyncStorage.setItem(key, IN_FILE);
      } else {
        await AsyncStorage.setItem(key, value);
        await removeFile(key);
      }
    }),
  removeItem: (key) =>
    inTurn(key, async () => {
      await removeFile(key);
      await AsyncStorage.removeItem(key);
    }),
  async getAllKeys() {
    // A logout has to find what is still being written.
    await Promise.allSettled(latest.values());
    return AsyncStorage.getAllKeys();
  },
};
