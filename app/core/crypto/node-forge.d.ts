/**
 * Types forge's core path like the whole package; other paths stay untyped.
 */
declare module "node-forge/lib/forge" {
  export { default } from "node-forge";
}

declare module "node-forge/lib/*";
