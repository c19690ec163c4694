import type { Unsubscribe } from "@/platform/support/listeners";

export interface Linking {
  /** Hands a link to the browser or to the app for its scheme. False when nothing took it. */
  openUrl(url: string): Promise<boolean>;
  /** Opens the app's page in the phone's settings. */
  openSettings(): Promise<void>;
  /** The link that started the app. */
  launchUrl(): Promise<string | null>;
  /** Links that reach the app while it runs. */
  onUrl(listener: (url: string) => void): Unsubscribe;
  /** Runs the whole program again; stored data stays. */
  restart(): Promise<void>;
}
