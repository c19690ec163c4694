const memory = new Map<string, string>();
// Unit tests share the browser's stand-ins, and Node has no local storage.
const storage =
  typeof window === "undefined"
    ? { getItem: (key: string) => memory.get(key) ?? null, setItem: memory.set.bind(memory) }
    : window.localStorage;

/** A JSON value that belongs to the make-believe phone, so it outlives reloads and the app's own store. */
export function storedValue<T>(name: string, initial: T) {
  const key = `phone:${name}`;
  return {
    get: (): T => JSON.parse(storage.getItem(key) ?? JSON.stringify(initial)),
    set: (value: T): void => void storage.setItem(key, JSON.stringify(value)),
  };
}
