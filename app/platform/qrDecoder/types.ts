export interface QrDecoder {
  /** The text of the QR code in the picture at an app path; "" when it holds none. */
  decode(path: string): Promise<string>;
}
