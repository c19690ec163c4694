/** A JSON value that belongs to the make-believe phone, so it outlives reloads and the app's own store. */
export function storedValue<T>(name: string, initial: T) {
  const key = `phone:${name}`;
  return {
    get(): T {
      const text = localStorage.getItem(key);
      return text === null ? initial : JSON.parse(text);
    },
    set(value: T): void {
      localStorage.setItem(key, JSON.stringify(value));
    },
  };
}
