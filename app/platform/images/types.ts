export interface Size {
  width: number;
  height: number;
}

export interface Rectangle extends Size {
  x: number;
  y: number;
}

export interface StoredImage extends Size {
  /** An app path in the cache. */
  path: string;
}

export interface ResizeOptions {
  maxWidth: number;
  maxHeight: number;
  /** From 0 to 1; 0.9 by default. */
  quality?: number;
  /** "jpeg" by default. */
  format?: "jpeg" | "png";
}

/** Each call takes an app path or a data address, and leaves that picture as it is. */
export interface Images {
  size(source: string): Promise<Size>;
  /** Encodes the picture anew, scaled down (never up) to fit the box. */
  resize(source: string, options: ResizeOptions): Promise<StoredImage>;
  /** Cuts out an area, given in the picture's pixels, as a JPEG of the output size. */
  crop(source: string, area: Rectangle, output?: Size): Promise<StoredImage>;
}
