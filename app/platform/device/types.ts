export type DeviceOs = "android" | "ios";

export interface Device {
  readonly os: DeviceOs;
  readonly osVersion: string;
  /** The Android API level; 0 on iOS. */
  readonly apiLevel: number;
  readonly model: string;
  readonly brand: string;
  /** The same for as long as the app stays installed. */
  uniqueId(): Promise<string>;
  /** The member's languages as tags such as "id-ID", the preferred one first. */
  locales(): string[];
  /** An IANA name such as "Asia/Jakarta". */
  timeZone(): string;
}
