import { toBuffer } from "qrcode";
import type { App } from "./App";

/** Gives the open scanner a picture from the gallery: of this text's code, or as it is. */
export async function scanPicture(app: App, code: string | Buffer) {
  const buffer = typeof code === "string" ? await toBuffer(code, { scale: 6 }) : code;
  await app.pickFile({ name: "code.png", mimeType: "image/png", buffer }, () =>
    app.button("Scan From Gallery").click(),
  );
}
