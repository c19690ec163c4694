import { useState } from "react";
import { hasWebScheme, requestAddresses } from "@/core/links/linkKinds";

/** Where to draw a picture from that members have named. Without `onError` one that is only there over http is lost. */
export function usePictureAddress(link: string) {
  const [first = link, fallback] = hasWebScheme(link) ? requestAddresses(link) : [];
  const [failed, setFailed] = useState<string>();
  return { uri: (failed === first && fallback) || first, onError: () => setFailed(first) };
}
