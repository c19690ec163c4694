import { files } from "@/platform/files";
import type { WebSource } from "./types";

const RELAY_SCRIPT = "/web-view-relay.js";
const INTERACTIVE = "allow-scripts allow-forms allow-popups allow-modals allow-presentation";

/** How a frame shows a source, or null for an address that must not be framed, such as "javascript:". */
export function frameAttributes(source: WebSource, scripts: boolean, appOrigin: string) {
  const sandbox = scripts ? INTERACTIVE : "";
  if ("html" in source) {
    const relay = scripts ? `<script src="${appOrigin}${RELAY_SCRIPT}"></script>` : "";
    // A frame's own text is never read in quirks mode, so the script may come before the doctype.
    return { sandbox, srcDoc: relay + source.html };
  }
  // The file worker answers only a frame of the app's origin, which is why this one runs no scripts.
  if (files.isAppPath(source.uri)) return { sandbox: "allow-same-origin", src: files.displayUri(source.uri) };

  const address = URL.canParse(source.uri) ? new URL(source.uri) : null;
  if (address?.protocol !== "http:" && address?.protocol !== "https:") return null;
  // A page from the app's own origin gets a blank one, or it could read the app's storage.
  const keepsOrigin = address.origin !== appOrigin;
  return { sandbox: keepsOrigin ? `${sandbox} allow-same-origin`.trim() : sandbox, src: source.uri };
}
