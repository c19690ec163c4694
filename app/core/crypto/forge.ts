// Only the parts in use. Importing the whole library would bring its TLS, certificates and more into the app.
import forge from "node-forge/lib/forge";
import "node-forge/lib/aes";
import "node-forge/lib/des";
import "node-forge/lib/hmac";
import "node-forge/lib/md5";
import "node-forge/lib/sha256";

declare module "node-forge" {
  namespace md {
    interface MessageDigest {
      /** Left out by the package's types. */
      start(): MessageDigest;
    }
  }
}

export { forge };
