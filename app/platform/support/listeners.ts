export type Unsubscribe = () => void;

/** A set of listeners to one kind of value. */
export function createListeners<T>() {
  const listeners = new Set<(value: T) => void>();
  return {
    add(listener: (value: T) => void): Unsubscribe {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    emit(value: T): void {
      for (const listener of [...listeners]) listener(value);
    },
    count: () => listeners.size,
  };
}

export interface Observable<T> {
  get(): T;
  set(next: T): void;
  subscribe(listener: (value: T) => void): Unsubscribe;
}

/** A value that tells its listeners when it changes. Views follow it with `useSyncExternalStore`. */
export function createObservable<T>(initial: T): Observable<T> {
  const listeners = createListeners<T>();
  let current = initial;
  return {
    get: () => current,
    set(next: T): void {
      if (next === current) return;
      current = next;
      listeners.emit(next);
    },
    subscribe: listeners.add,
  };
}
