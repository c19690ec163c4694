import type { TransferOptions } from "./types";

const STALL_MS = 60_000;

/**
 * Gives a transfer up once nothing has moved for a minute, as many run under an overlay that cannot be
 * dismissed. A large file on a slow line takes as long as it needs.
 */
export async function withStallLimit<Options extends TransferOptions, Result>(
  options: Options,
  transfer: (options: Options) => Promise<Result>,
): Promise<Result> {
  const controller = new AbortController();
  const abort = () => controller.abort();
  let timer = setTimeout(abort, STALL_MS);
  function onProgress(transferred: number, total: number) {
    clearTimeout(timer);
    timer = setTimeout(abort, STALL_MS);
    options.onProgress?.(transferred, total);
  }

  if (options.signal?.aborted) abort();
  options.signal?.addEventListener("abort", abort);
  try {
    return await transfer({ ...options, onProgress, signal: controller.signal });
  } finally {
    clearTimeout(timer);
    options.signal?.removeEventListener("abort", abort);
  }
}
