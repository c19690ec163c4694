export const viewMode = { NORMAL: 0, CENTER: 1, PHONE: 2, EMAIL: 3, NUMERIC: 4 } as const;
export type ViewMode = (typeof viewMode)[keyof typeof viewMode];

export const DEFAULT_CALLING_CODE = "+60";

export interface PhoneInputValue {
  /** With its "+". */
  callingCode: string;
  /** The number as typed, without the calling code. */
  mobile: string;
}

/** What a field holds: a text, a mobile number or an amount of money. */
export type FieldValue = string | PhoneInputValue | number;
