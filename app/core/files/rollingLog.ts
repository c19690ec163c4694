import { files } from "@/platform/files";

interface RollingLogOptions {
  /** Relative to the documents folder. */
  folder: string;
  maxFiles: number;
  maxFileBytes: number;
}

/** Appends texts in order to numbered files, dropping the oldest file. What cannot be written is lost quietly. */
export function createRollingLog({ folder, maxFiles, maxFileBytes }: RollingLogOptions) {
  const directory = files.documentDir + folder;
  const pathOf = (number: number) => `${directory}/zarnel-${String(number).padStart(6, "0")}.log`;
  let current = { number: 1, size: 0 };
  let queue: Promise<void> | undefined;

  async function findNewestFile() {
    const newest = (await files.list(directory)).findLast(({ name }) => /^zarnel-\d+\.log$/.test(name));
    if (newest) current = { number: Number(newest.name.replace(/\D/g, "")), size: newest.size };
  }

  async function write(text: string) {
    if (current.size >= maxFileBytes) {
      current = { number: current.number + 1, size: 0 };
      await files.remove(pathOf(current.number - maxFiles));
    }
    await files.appendText(pathOf(current.number), text);
    current.size += text.length;
  }

  /** Resolves once everything appended so far is written. */
  function ready(): Promise<void> {
    queue ??= findNewestFile().catch(() => {});
    return queue;
  }

  function append(text: string): void {
    queue = ready()
      .then(() => write(text))
      .catch(() => {});
  }

  return { ready, append };
}
