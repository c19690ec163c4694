// The library's common part; each file adds what it uses. The start needs digests but no cipher yet, and the
// whole library would bring its TLS, certificates and more into the app.
import type { Bytes } from "node-forge";
import forge from "node-forge/lib/forge";
import "node-forge/lib/util";
import { encodeUriPart } from "@/platform/support/encodeUriPart";

declare module "node-forge" {
  namespace md {
    interface MessageDigest {
      /** Left out by the package's types. */
      start(): MessageDigest;
    }
  }
}

/** forge's own throws on half an emoji, and a message with one could never be sent. */
export const encodeUtf8 = (text: string): Bytes => unescape(encodeUriPart(text));

export { forge };
