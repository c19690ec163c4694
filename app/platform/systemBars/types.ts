export interface SystemBars {
  /** The colour behind the app's views; "" puts the default back. */
  setWindowColor(color: string): Promise<void>;
}
