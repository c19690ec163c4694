import { useEffect, useState } from "react";
import { files } from "@/platform/files";
import type { WebSource } from "./types";

/** Hands a stored page over as text, so that it runs with no access to the files around it. */
export function usePageSource(source: WebSource): WebSource | null {
  const path =
    "uri" in source && files.isAppPath(source.uri) && /\.html?$/i.test(source.uri) ? source.uri : null;
  const [stored, setStored] = useState<{ path: string; html: string }>();

  useEffect(() => {
    if (!path) return;
    let wanted = true;
    void files
      .readText(path)
      .catch(() => "")
      .then((html) => wanted && setStored({ path, html }));
    return () => {
      wanted = false;
    };
  }, [path]);

  if (!path) return source;
  return stored?.path === path ? { html: stored.html } : null;
}
