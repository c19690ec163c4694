export interface FileViewer {
  /** Shows the file at an app path in another app. False when it is missing or nothing can show it. */
  open(path: string): Promise<boolean>;
}
