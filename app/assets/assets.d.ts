// The bundler turns a picture file into a handle that image views take as their source.
declare module "*.png" {
  const picture: number;
  export default picture;
}

declare module "*.gif" {
  const picture: number;
  export default picture;
}
