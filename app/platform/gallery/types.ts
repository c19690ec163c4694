export interface Gallery {
  /** Saves the picture or video at an app path. Asks for the permission, and rejects when refused. */
  save(path: string): Promise<void>;
}
