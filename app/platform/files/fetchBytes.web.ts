/*
 * Fetches an address and gathers the body piece by piece, then joins the pieces into one array. A
 * status outside 2xx throws before the body is read.
 */
import type { TransferOptions } from "./types";

/** Downloads into memory, reporting progress. */
export async function fetchBytes({ url, headers, signal, onProgress }: TransferOptions): Promise<Uint8Array> {
  const response = await fetch(url, { headers, signal });
  if (!response.ok) throw new Error(`The download failed with status ${response.status}`);
  // Without the header this is `Number(null)`, which is 0, so progress then comes with a total of
  // 0.
  const total = Number(response.headers.get("content-length"));
  const reader = response.body?.getReader();
  const chunks: Uint8Array[] = [];
  let received = 0;
  // A response without a body has no reader, so the loop does not run and the result is empty.
  for (let next = await reader?.read(); next?.value; next = await reader?.read()) {
    chunks.push(next.value);
    received += next.value.length;
    onProgress?.(received, total);
  }
  const bytes = new Uint8Array(received);
  let offset = 0;
  // Pieces of 3 and 5 bytes go to offsets 0 and 3 of an array of 8.
  for (const chunk of chunks) {
    bytes.set(chunk, offset);
    offset += chunk.length;
  }
  return bytes;
}
