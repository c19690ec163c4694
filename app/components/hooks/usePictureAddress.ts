import { useCallback, useState } from "react";
import { hasWebScheme, requestAddresses } from "@/core/links/linkKinds";
import { useNetworkReturn } from "./useNetworkReturn";

/**
 * Where to draw a picture from. Each address that fails gives way to the next, as members name some that are only
 * there over http. When all have failed, they are tried again in a view with a new `key` once the network is back.
 * That brings no file which the phone lacks, such as the picture of a chat's member who has none.
 */
export function usePictureAddress<Source>(source: Source) {
  const isFromNet = typeof source === "string" && hasWebScheme(source);
  const addresses = isFromNet ? requestAddresses(source) : [source];
  const [attempt, setAttempt] = useState({ source, failures: 0, key: 0 });
  if (attempt.source !== source) setAttempt({ ...attempt, source, failures: 0 });

  const hasFailed = attempt.failures === addresses.length;
  const startAgain = useCallback(
    () => setAttempt((failed) => ({ ...failed, failures: 0, key: failed.key + 1 })),
    [],
  );
  useNetworkReturn(startAgain, isFromNet && hasFailed);

  const place = Math.min(attempt.failures, addresses.length - 1);
  return {
    key: attempt.key,
    uri: addresses[place],
    hasFailed,
    onError: () => setAttempt((held) => (held.source === source ? { ...held, failures: place + 1 } : held)),
  };
}
