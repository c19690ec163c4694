export interface PickedFile {
  /** The app path of a copy in the cache; show it through `files.displayUri`. */
  path: string;
  fileName: string;
  fileSize: number;
  /** The media type, such as "image/jpeg". */
  type: string;
  /** 0 for a document. */
  width: number;
  height: number;
}

export interface PickOptions {
  /** Defaults to "photo". */
  mediaType?: "photo" | "video" | "mixed";
  cameraType?: "back" | "front";
  /** Larger pictures, GIFs aside, are scaled down to fit. */
  maxWidth?: number;
  maxHeight?: number;
  /** From 0 to 1. */
  quality?: number;
  videoQuality?: "low" | "medium" | "high";
  /** In seconds, for a video that is being recorded. */
  durationLimit?: number;
  /** How many may be chosen from the library: 1 by default, 0 for any number. */
  selectionLimit?: number;
}

export type PickResult =
  | { status: "picked"; files: [PickedFile, ...PickedFile[]] }
  | { status: "cancelled" }
  | { status: "failed"; error: unknown };

/** None of these rejects. */
export interface Pickers {
  camera(options?: PickOptions): Promise<PickResult>;
  library(options?: PickOptions): Promise<PickResult>;
  /** Offers any kind of file unless media types are given. */
  document(mimeTypes?: string[]): Promise<PickResult>;
  /**
   * What the camera or the library has given since Android ended the app, or took its screens down, behind them. It
   * comes once, as it was picked.
   */
  latePictures(): Promise<PickResult>;
}
