import { useState } from "react";
import { showActionSheet } from "@/core/actionSheet";
import { translate } from "@/core/i18n/translate";
import type { LinkMetadata, WebContent } from "@/posts/model/content/PostContentItem";
import { useLinkPreview } from "@/posts/model/items/links/useLinkPreview";

// Stored with the post, so every reader sees it in English.
const DEFAULT_CAPTION = "Tap here to launch website";

export interface WebLinkProps {
  /** A caption in the value makes the link a button. */
  data: { value: WebContent };
  disableLinkPreviewCalling?: boolean;
  /** The form, the caption or the preview has changed. */
  onDone?(url: string, caption: string, showButtonView: boolean, metadata?: LinkMetadata): void;
  /** The address has been edited. */
  onDoneEditing?(url: string, caption: string): void;
}

const formOf = (caption: string) => ({
  /** As it stands in the caption input. */
  caption,
  /** As the host knows it. */
  savedCaption: caption,
  isButton: caption !== "",
  captionInputClosed: false,
  editing: false,
});

/** The state of a web link item, and what a member can do with it in the composer. */
export function useWebLink({ data, disableLinkPreviewCalling, onDone, onDoneEditing }: WebLinkProps) {
  const { url, caption: storedCaption = "", metadata } = data.value;
  const [form, setForm] = useState(() => formOf(storedCaption));
  const change = (changes: Partial<typeof form>) => setForm((current) => ({ ...current, ...changes }));

  // Only a caption from elsewhere starts the form afresh, not the echo of one that was just saved.
  const [readCaption, setReadCaption] = useState(storedCaption);
  if (readCaption !== storedCaption) {
    setReadCaption(storedCaption);
    if (storedCaption !== form.savedCaption) setForm(formOf(storedCaption));
  }

  const fetches = !metadata && !disableLinkPreviewCalling;
  const fetched = useLinkPreview(url, fetches, (preview) => {
    if (preview.image) onDone?.(url, form.savedCaption, form.savedCaption !== "", preview);
  });
  const preview: LinkMetadata = metadata || (fetched?.image ? fetched : {});

  const toButton = {
    text: translate("Remove thumbnail & convert to button"),
    onPress: () => change({ isButton: true }),
  };
  const toThumbnail = {
    text: translate("Remove button and use thumbnail"),
    onPress() {
      setForm(formOf(""));
      // An empty record would count as a stored preview, and end a fetch that is still out.
      onDone?.(url, "", false, fetches && !fetched ? undefined : preview);
    },
  };
  const editAddress = {
    text: translate("Edit URL Link"),
    onPress() {
      change({ editing: true, isButton: false, captionInputClosed: false, savedCaption: form.caption });
      onDone?.(url, form.caption, false);
    },
  };

  return {
    ...form,
    url,
    preview,
    loading: fetches && !fetched && !form.isButton && !form.editing,
    setCaption: (caption: string) => change({ caption }),

    saveCaption() {
      const caption = form.caption || DEFAULT_CAPTION;
      change({ caption, savedCaption: caption, captionInputClosed: true });
      onDone?.(url, caption, true);
    },

    endEditing(address: string) {
      setForm(formOf(form.caption));
      onDoneEditing?.(address, form.caption);
    },

    openSettings() {
      const switchForm = form.isButton ? toThumbnail : toButton;
      showActionSheet({ options: form.editing ? [editAddress] : [switchForm, editAddress] });
    },
  };
}
