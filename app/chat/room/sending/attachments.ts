import { Keyboard } from "react-native";
import type { ChatRoom } from "@/chat/room/ChatRoom";
import { showActionSheet } from "@/core/actionSheet";
import { inBackground } from "@/core/debugLog";
import { translate } from "@/core/i18n/translate";
import { inputCamera, inputGallery } from "@/core/media/pickMedia";
import { pickers } from "@/platform/pickers";
import { tellNotSent } from "./ownMessages";
import { prepareDocumentMessage, prepareImageMessage, prepareVideoMessage } from "./senders";

export async function sendFromCamera(room: ChatRoom): Promise<void> {
  Keyboard.dismiss();
  const picture = await inputCamera({ edit: true });
  if (picture) await prepareImageMessage(room, picture.path);
}

async function sendPhoto(room: ChatRoom): Promise<void> {
  const picture = await inputGallery({ edit: true, mediaType: "photo" });
  if (picture) await prepareImageMessage(room, picture.path);
}

async function sendVideo(room: ChatRoom): Promise<void> {
  const video = await inputGallery({ mediaType: "video" });
  if (video) await prepareVideoMessage(room, video.path);
}

async function sendDocument(room: ChatRoom): Promise<void> {
  const result = await pickers.document();
  if (result.status === "picked") await prepareDocumentMessage(room, result.files[0]);
  else if (result.status === "failed") tellNotSent();
}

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
