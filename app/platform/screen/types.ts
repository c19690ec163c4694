export interface Screen {
  /** The app window at start, in layout units. */
  readonly width: number;
  readonly height: number;
  readonly pixelRatio: number;
  readonly androidStatusBarHeight: number;
  readonly hasNotch: boolean;
}
