import { useEffect, useState } from "react";
import { Keyboard } from "react-native";
import { useOneAtATime } from "@/components/hooks/useOneAtATime";
import { useUnsentWork } from "@/components/hooks/useUnsentWork";
import { useRowState } from "@/components/lists/rowMemory";
import { type UploadCategory, uploadFile } from "@/core/files/upload";
import { translate } from "@/core/i18n/translate";
import { withLoadingOverlay } from "@/core/loadingOverlay";
import { inputCamera, inputDocument, inputGallery } from "@/core/media/pickMedia";
import { showToast } from "@/core/toast";
import { mimeTypeOf } from "@/platform/files/mimeType";
import type { PickedFile } from "@/platform/pickers/types";
import type { NewComment } from "./api";
import { type CommentMedia, NO_COMMENT_MEDIA, toCommentMedia } from "./CommentMedia";

const DOCUMENT_TYPES = [".doc", ".docx", ".pdf", ".ppt", ".pptx", ".xls", ".xlsx"].map(mimeTypeOf);

interface CommentComposerOptions {
  /** In a row of a list: what the comment is kept by while the row is out of sight. */
  row?: string;
  category: UploadCategory;
  /** Replaces the message of an upload that failed. */
  uploadFailure?: string;
  /** Posts the comment under the overlay, and gives something only when the server took it. */
  send(comment: NewComment): Promise<unknown>;
  onSent?(): void;
}

async function pickDocument() {
  const result = await inputDocument(DOCUMENT_TYPES);
  return result.status === "picked" ? result.files[0] : undefined;
}

const storedNameOf = async ({ uri, mimeType, fileName }: CommentMedia, category: UploadCategory) =>
  uri && withLoadingOverlay(() => uploadFile({ path: uri, type: mimeType, fileName }, category));

/**
 * Everything around a comment bar: picking an attachment, uploading it and sending. Spread the result
 * on `CommentInputBar`. Text and attachment stay until the server has taken the comment.
 */
export function useCommentComposer({ row, category, uploadFailure, send, onSent }: CommentComposerOptions) {
  const [commentMedia, setCommentMedia] = useRowState(row, "media", NO_COMMENT_MEDIA);
  const [text, setText] = useRowState(row, "text", "");
  const [isCallingAPI, setIsCallingAPI] = useState(false);
  const noteWork = useUnsentWork();
  const holdsComment = text !== "" || commentMedia.uri !== "";
  useEffect(() => noteWork(holdsComment), [noteWork, holdsComment]);

  const attach = (file: PickedFile | undefined) => {
    if (file) setCommentMedia(toCommentMedia(file));
  };

  const handleSend = useOneAtATime(async ({ comment }: { comment: string }) => {
    // Whatever was typed on meanwhile would go when the bar is emptied.
    Keyboard.dismiss();
    setIsCallingAPI(true);
    try {
      const accepted = await send({
        comment,
        attachment: await storedNameOf(commentMedia, category),
        attachmentType: commentMedia.mimeType,
        attachmentFileName: commentMedia.fileName,
      });
      if (!accepted) return;
      setText("");
      setCommentMedia(NO_COMMENT_MEDIA);
      onSent?.();
    } catch (error) {
      showToast(uploadFailure ?? error);
    } finally {
      setIsCallingAPI(false);
    }
  });

  return {
    text,
    onChangeText: setText,
    commentMedia,
    isCallingAPI,
    inputHintText: translate("Write a comment..."),
    handleInputCamera: () => inputCamera({ edit: true }).then(attach),
    handleInputGallery: () => inputGallery({ edit: true, mediaType: "photo" }).then(attach),
    handleInputAttachment: () => pickDocument().then(attach),
    handleInputCancel: () => setCommentMedia(NO_COMMENT_MEDIA),
    handleSend,
  };
}
