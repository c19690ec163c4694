/** The data of a push or local notification as it arrives; the chat engine reads the rest of it. */
export type PushPayload = Record<string, unknown>;

/** A tapped notification, on its way to the tab host. */
export interface TapRecord {
  data: PushPayload;
  id?: string;
  userInteraction?: boolean;
}
