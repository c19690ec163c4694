import { useEffect, useState } from "react";
import { callZRGetImage } from "@/core/files/download";

const CACHE_PREFIX = "1";

/** A talk's picture as a data address, from the phone's cache where it is there. */
export function useTalkPicture(name: string | undefined): string | undefined {
  const [loaded, setLoaded] = useState<Record<string, string | undefined>>({});
  useEffect(() => {
    if (!name) return;
    void callZRGetImage(name.split(".")[0] ?? "", name, CACHE_PREFIX).then((data) =>
      setLoaded((earlier) => ({ ...earlier, [name]: data && `data:image/jpeg;base64,${data}` })),
    );
  }, [name]);
  return name && Object.hasOwn(loaded, name) ? loaded[name] : undefined;
}
