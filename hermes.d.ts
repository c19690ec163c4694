// What Hermes and Expo's runtime provide on the phones, where the DOM's declarations are left out.
declare function atob(base64: string): string;
declare function btoa(binary: string): string;

declare class TextEncoder {
  encode(text: string): Uint8Array<ArrayBuffer>;
}

declare class TextDecoder {
  decode(bytes?: Uint8Array, options?: { stream?: boolean }): string;
}

// From parts of the standard library that Hermes has only in part.
interface Array<T> {
  findLast(isWanted: (value: T, index: number) => unknown): T | undefined;
}

interface String {
  matchAll(pattern: RegExp): IterableIterator<RegExpExecArray>;
}

declare const performance: { now(): number };
