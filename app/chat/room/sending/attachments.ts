import { Keyboard } from "react-native";
import type { ChatRoom } from "@/chat/room/ChatRoom";
import { showActionSheet } from "@/core/actionSheet";
import { inBackground } from "@/core/debugLog";
import { translate } from "@/core/i18n/translate";
import { inputCamera, inputDocument, inputGallery } from "@/core/media/pickMedia";
import type { PickedFile } from "@/platform/pickers/types";
import {
  type Attachment,
  prepareDocumentMessage,
  prepareImageMessage,
  prepareVideoMessage,
} from "./composedMessages";
import { bubbleFlagOf, tellNotSent } from "./ownMessages";

async function attach(
  room: ChatRoom,
  pick: () => Promise<PickedFile | undefined>,
  prepare: (room: ChatRoom, attachment: Attachment) => Promise<void>,
): Promise<void> {
  // Read first: Android's pickers send the app to the background, and coming back ends bubble mode.
  const bubbleChat = bubbleFlagOf(room);
  const file = await pick();
  if (file) await prepare(room, { ...file, bubbleChat });
}

export function sendFromCamera(room: ChatRoom): Promise<void> {
  Keyboard.dismiss();
  return attach(room, () => inputCamera({ edit: true }), prepareImageMessage);
}

const sendPhoto = (room: ChatRoom) =>
  attach(room, () => inputGallery({ edit: true, mediaType: "photo" }), prepareImageMessage);

const sendVideo = (room: ChatRoom) =>
  attach(room, () => inputGallery({ mediaType: "video" }), prepareVideoMessage);

async function pickDocument(): Promise<PickedFile | undefined> {
  const result = await inputDocument();
  if (result.status === "failed") tellNotSent();
  return result.status === "picked" ? result.files[0] : undefined;
}

export const sendDocument = (room: ChatRoom) => attach(room, pickDocument, prepareDocumentMessage);

export function openAttachmentSheet(room: ChatRoom): void {
  const offer = (title: string, choices: Record<string, (room: ChatRoom) => unknown>) =>
    showActionSheet({
      title: translate(title),
      options: Object.entries(choices).map(([text, choose]) => ({
        text: translate(text),
        onPress: () => inBackground(text, () => choose(room)),
      })),
    });
  offer("Please select an action", {
    Camera: sendFromCamera,
    "Photo & Video Library": () =>
      offer("Select Photos", {
        "Choose Photo from library...": sendPhoto,
        "Choose Video from library...": sendVideo,
      }),
    Document: sendDocument,
  });
}
