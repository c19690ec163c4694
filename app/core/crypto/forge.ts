// The library's common part; each file adds what it uses. The start needs digests but no cipher yet, and the
// whole library would bring its TLS, certificates and more into the app.
import forge from "node-forge/lib/forge";
import "node-forge/lib/util";

declare module "node-forge" {
  namespace md {
    interface MessageDigest {
      /** Left out by the package's types. */
      start(): MessageDigest;
    }
  }
}

export { forge };
