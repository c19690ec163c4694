// What Expo's C++ gives all of its modules to build on.

export type Method = (...args: never[]) => unknown;

/**
 * Held outside the emitter, so listeners don't show up among its properties, and weakly, so they
 * go when it goes.
 */
const listeners = new WeakMap<EventEmitter, Record<string, Set<Method>>>();
export class EventEmitter {
  constructor(other?: unknown) {
    // biome-ignore lint/correctness/noConstructorReturn: Expo's own emitter does it for older callers
    if (other instanceof EventEmitter) return other;
  }
  private listenersOf(name: string) {
    const own = listeners.get(this) ?? {};
    listeners.set(this, own);
    own[name] ??= new Set();
    return own[name];
  }
  addListener(name: string, listener: Method) {
    this.listenersOf(name).add(listener);
    // Listeners form a set: a function added twice is called once, and removing either
    // subscription removes it.
    return { remove: () => this.removeListener(name, listener) };
  }
  removeListener(name: string, listener: Method) {
    this.listenersOf(name).delete(listener);
  }
  removeAllListeners(name: string) {
    this.listenersOf(name).clear();
  }
  listenerCount(name: string) {
    return this.listenersOf(name).size;
  }
  emit(name: string, ...args: never[]) {
    // Goes through a copy, so listeners may add or remove others meanwhile. One that is removed
    // midway is still called this time.
    for (const listener of [...this.listenersOf(name)]) listener(...args);
  }
}
export class NativeModule extends EventEmitter {}

let lastObject = 0;
/**
 * Releasing only marks an object here; its methods and listeners go on working.
 */
export const released = new WeakSet<object>();
export class SharedObject extends EventEmitter {
  __expo_shared_object_id__ = ++lastObject;
  release() {
    released.add(this);
  }
}
export class SharedRef extends SharedObject {}
