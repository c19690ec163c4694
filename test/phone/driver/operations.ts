// What the driver and the phone, which run in different processes, say to each other.
import type { ExpoConfig } from "expo/config";
import type { NativeApi } from "./nativeApi";
import type { Screen, ScreenSize } from "./screens";
import type { createServices } from "./services";
import type { Frame } from "./View";

export interface PhoneOptions {
  os: "android" | "ios";
  /** English unless given. */
  language?: "en" | "id";
  screenSize?: ScreenSize;
  apiLevel?: number;
  /** Built with the keys of Firebase, Bugsnag and Google's map. */
  hasServices?: boolean;
  /** Every permission is refused for good. */
  refuses?: boolean;
  /** Every permission was refused once, so Android has it explained. This closes each explanation, or leaves it open. */
  explanations?: ("buttonPositive" | "buttonNegative" | "buttonNeutral" | "dismissed" | "left")[];
  /** Android's member lets the app know the neighbourhood, but not the place. */
  allowsOnlyApproximate?: boolean;
  /** The member has switched the location off. */
  isLocationOff?: boolean;
  /** Another app has the microphone when it is first asked for. */
  takenMicrophone?: boolean;
  /** The camera and the library stay open until the app ends, as it does behind them where memory is short. */
  endsBehindPicker?: boolean;
  /** Once its picker has closed, the first picture gets ready only when the test says so (`finishPicture`). */
  hasSlowPicture?: boolean;
  /** What was picked there after the app's end, for the next start. */
  hasLatePicture?: boolean;
  /** Loads the bundle and draws nothing, as for a push to a closed app. */
  headless?: boolean;
  /** The push whose notification launches the app. */
  tappedPush?: object;
}

interface PhoneSettings extends PhoneOptions {
  locale: string;
  apiLevel: number;
  screen: Screen;
  /** Where its files are, as an address. */
  home: string;
  manifest: ExpoConfig;
  nativeApi: Record<string, NativeApi>;
  reactNativeVersion: { major: number; minor: number; patch: number };
}

export interface Outcome {
  value?: unknown;
  error?: string;
}

/** What the driver tells the phone. */
export type PhoneEvent =
  | [name: "answer", id: number, outcome: Outcome]
  | [name: "evaluate", id: number, source: string]
  | [name: "tree", id: number]
  | [name: "emit", event: string, ...parameters: unknown[]]
  | [name: "call", module: string, method: string, ...parameters: unknown[]]
  | [name: "fire", tag: number, event: string, payload: object]
  | [name: "together", events: PhoneEvent[]]
  | [name: "frames", changed: { tag: number; frame: Frame; isResized: boolean }[]];

/** What the phone asks of the driver. */
export interface Operations extends Omit<ReturnType<typeof createServices>, "close"> {
  settings(): PhoneSettings;
  report(kind: string, text: string): void;
  /** A native method that has no double was called. */
  called(name: string, parameters: unknown[]): void;
  /** Starts an operation whose outcome will come as an "answer". */
  later(id: number, name: keyof Operations, parameters: unknown[]): void;
  evaluated(id: number, outcome: Outcome): void;
  /** Waits for the next event, at most this long. */
  next(ms: number): Promise<PhoneEvent | undefined>;
}
