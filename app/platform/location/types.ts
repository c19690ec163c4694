export interface Coordinate {
  latitude: number;
  longitude: number;
}

export interface PositionOptions {
  timeoutMs: number;
  /** A known position this young is good enough. */
  maximumAgeMs: number;
}

/** Neither call asks for the permission, and neither rejects: null is "no position", for any reason. */
export interface Location {
  /** From the system's service (Google's on Android), which may ask the member to switch it on. */
  currentPosition(options: PositionOptions): Promise<Coordinate | null>;
  /** The last position that Huawei's service knows. */
  huaweiPosition(): Promise<Coordinate | null>;
}
