export interface ShareContent {
  title?: string;
  message: string;
}

export interface Share {
  /** Opens the share sheet. Closing it unused is no error. */
  text(content: ShareContent): Promise<void>;
}
