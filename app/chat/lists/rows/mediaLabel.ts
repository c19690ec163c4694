import { ChatMessageTypeValue } from "@/chat/database/schema/enums";
import type { IconName } from "@/components/Icon";

const labels = new Map<unknown, { icon: IconName; text: string }>([
  [ChatMessageTypeValue.VOICE, { icon: "mic", text: "Voice" }],
  [ChatMessageTypeValue.IMAGE, { icon: "image", text: "Photo" }],
  [ChatMessageTypeValue.VIDEO, { icon: "videocam", text: "Video" }],
  [ChatMessageTypeValue.DOCUMENT, { icon: "document-text", text: "Document" }],
  [ChatMessageTypeValue.CONTACT, { icon: "person", text: "Contact" }],
  [ChatMessageTypeValue.LOCATION, { icon: "location", text: "Location" }],
]);

/** What a list shows in place of a message that is no text. The same in every language. */
export const mediaLabelOf = (messageType: number | null | undefined) => labels.get(messageType);
