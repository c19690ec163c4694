/*
 * Uploads a message's files and then sends the packet that names them. Each exported function
 * supplies a callback that uploads its kind of file and builds the packet's `FileName`;
 * `uploadAndSend` runs that callback in the background, works out the wire kind and passes the row
 * to the sender. The set of running uploads keeps a resend from starting the same message twice,
 * and the withdrawal signal stops one that is taken back midway.
 */
import type { ChatContentBean } from "@/chat/database/messages/ChatContentBean";
import { ChatGroupTypeValue, ChatMessageTypeValue as Kind } from "@/chat/database/schema/enums";
import { isForwardKind, wireKindOf } from "@/chat/engine/messageKinds";
import { roomFilePath } from "@/chat/engine/roomFiles";
import { assertSignedIn, currentSignIn, perSignIn } from "@/chat/engine/signIn";
import { joinWithBar } from "@/chat/protocol/mediaNames";
import { formGroupTalkTopicID } from "@/chat/protocol/roomIds";
import { inBackground } from "@/core/debugLog";
import { deleteFileFromPath, getAbsoluePathForFilePath } from "@/core/files/localFiles";
import {
  FileUploadServletCateogry,
  type LocalFile,
  readUploadAnswer,
  uploadImageToServer,
} from "@/core/files/upload";
import { showToast } from "@/core/toast";
import { mimeTypeOf } from "@/platform/files/mimeType";
import { images } from "@/platform/images";
import { sendGroupTalkMediaMessage } from "./senders";
import { withdrawalOf } from "./withdraw";

// Each uploader returns at once, and the packet follows when the upload has answered. After any
// failure the row simply stays pending, and the resend starts over.

interface MediaMessage {
  /** A group talk's topic id; not used for a private room. */
  topicId: number | string;
  messageInfo: ChatContentBean;
  chatroomType: ChatGroupTypeValue;
}

/** Uploads a file and gives its stored name. A preview is sent as it is, and fails without a word. */
type Upload = (file: LocalFile, options?: { isPreview: boolean }) => Promise<string>;

/**
 * Bounds for an image's preview: at most 64 by 64 and of low quality, as it goes up in addition to
 * the full picture.
 */
const PREVIEW = { maxWidth: 64, maxHeight: 64, quality: 0.1 };

/**
 * Ids of the messages being uploaded, in a set that belongs to one sign-in.
 */
const runningUploads = perSignIn(() => new Set<string>());

export function uploadAndSendGroupTalkImage({
  imageFile,
  ...message
}: MediaMessage & { imageFile: string }): void {
  // The callback's work, the path check included, happens inside the background task, so an error
  // there ends the task and is not thrown at the caller.
  uploadAndSend(message, Kind.IMAGE, async (upload) => {
    const picture = { path: pathInRoom(message, imageFile), type: "image/jpeg", fileName: "image.jpeg" };
    const { path } = await images.resize(picture.path, PREVIEW);
    // The resized copy is deleted whether its upload succeeds or fails. A failed preview also ends
    // the whole attempt, because the full picture is uploaded only after this line.
    const previewName = await upload({ ...picture, path }, { isPreview: true }).finally(() =>
      deleteFileFromPath(path),
    );
    // The preview's name comes first and the picture's second.
    return joinWithBar(previewName, await upload(picture));
  });
}

export function uploadAndSendGroupTalkVideo({
  videoFile,
  ...message
}: MediaMessage & { videoFile: string }): void {
  uploadAndSend(message, Kind.VIDEO, (upload) =>
    upload({ path: pathInRoom(message, videoFile), type: "video/mp4", fileName: "video.mp4" }),
  );
}

export function uploadAndSendGroupTalkDocument({
  documentFile,
  documentMimeType,
  documentName,
  ...message
}: MediaMessage & { documentFile: string; documentMimeType?: string; documentName: string }): void {
  uploadAndSend(message, Kind.DOCUMENT, async (upload) => {
    // An empty MIME type counts as missing too, and is then derived from the document's name.
    const type = documentMimeType || mimeTypeOf(documentName);
    return joinWithBar(
      await upload({ path: pathInRoom(message, documentFile), type, fileName: documentName }),
      documentName,
    );
  });
}

/** `path` is the recording's absolute path. */
export function uploadAndSendGroupTalkAudio(
  topicId: number | string,
  duration: string,
  path: string,
  messageInfo: ChatContentBean,
  chatroomType: ChatGroupTypeValue,
): void {
  // Here the duration stands before the bar and the stored name after it; a document has its
  // stored name first.
  uploadAndSend({ topicId, messageInfo, chatroomType }, Kind.VOICE, async (upload) =>
    joinWithBar(duration, await upload({ path, type: "audio/aac", fileName: "audio.aac" })),
  );
}

function pathInRoom({ topicId, messageInfo, chatroomType }: MediaMessage, fileName: string): string {
  const roomId =
    chatroomType === ChatGroupTypeValue.GROUPTALK
      ? formGroupTalkTopicID(topicId)
      : messageInfo.chatgroupseqid;
  const path = roomFilePath(roomId, fileName);
  // Throwing keeps a file name that leads out of the room's folder from being read and uploaded.
  if (!path) throw new Error("The file lies outside the room's folder");
  return getAbsoluePathForFilePath(path);
}

/** `uploadFiles` gives the packet's `FileName`. A message that is being uploaded already is left to that upload. */
function uploadAndSend(
  { messageInfo: row, chatroomType }: MediaMessage,
  kind: Kind,
  uploadFiles: (upload: Upload) => Promise<string>,
): void {
  // The set is fetched once and kept, so that the `finally` below removes the id from the same set
  // even if another sign-in has begun by then.
  const running = runningUploads();
  if (running.has(row.seqid)) return;
  running.add(row.seqid);

  const signIn = currentSignIn();
  const signal = withdrawalOf(row.seqid);
  const upload: Upload = async (file, options) => {
    assertSignedIn(signIn);
    // An image makes two uploads, and the message may be taken back between them. The signal
    // passed on below covers a request already under way.
    if (signal.aborted) throw new Error("The message was taken back");
    const { body } = await uploadImageToServer(file, FileUploadServletCateogry.CHAT_ATTACHMENT, {
      keepAsIs: options?.isPreview,
      signal,
    });
    // Checked again because the sign-in can end while the file is travelling.
    assertSignedIn(signIn);
    const { name, refusal } = readUploadAnswer(body);
    if (name) return name;
    if (!options?.isPreview) showToast(refusal);
    throw new Error(`The upload was refused: ${refusal}`);
  };

  inBackground("chat media upload", async () => {
    try {
      const fileName = await uploadFiles(upload);
      // A forward is recognised from the row's socket type and a reply from its parent id; both
      // can change the number that goes out.
      const wireKind = wireKindOf(kind, {
        isForward: isForwardKind(kind, row.socketMessageType),
        isReply: Boolean(row.parentid),
      });
      sendGroupTalkMediaMessage(row, fileName, wireKind, chatroomType);
    } finally {
      // Without this, a failed upload would block each later resend of the message for the rest of
      // the sign-in.
      running.delete(row.seqid);
    }
  });
}
