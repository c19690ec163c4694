export interface Coordinate {
  latitude: number;
  longitude: number;
}

export interface PositionOptions {
  timeoutMs: number;
  /** A known position this young is good enough. */
  maximumAgeMs: number;
  /** On Android the system may ask the member to switch the location on. */
  mayAsk: boolean;
}

/** Neither call asks for the permission, and neither rejects: null is "no position", for any reason. */
export interface Location {
  /** From the system's service, which is Google's on Android. */
  currentPosition(options: PositionOptions): Promise<Coordinate | null>;
  /** The last position that Huawei's service knows. */
  huaweiPosition(): Promise<Coordinate | null>;
}
