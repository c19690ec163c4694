import { files } from "@/platform/files";
import { images } from "@/platform/images";
import type { Size, StoredImage } from "@/platform/images/types";
import { createObservable } from "@/platform/support/listeners";

export interface CropOptions extends Size {
  title: string;
  /** Shows a round mask; the result is still a rectangle. */
  circle: boolean;
}

export interface EditorSession {
  image: StoredImage;
  /** Absent for the photo editor. */
  crop?: CropOptions;
  /** Ends the session with the new picture, or with null when the member cancels. */
  finish(result: StoredImage | null): void;
}

/** What `ImageEditorHost` shows. A test plays the member by calling its `finish`. */
export const editorSession = createObservable<EditorSession | null>(null);

async function open(path: string, crop?: CropOptions): Promise<StoredImage | null> {
  const image = { path, ...(await images.size(path)) };
  editorSession.get()?.finish(null);
  return new Promise((resolve) => {
    const session: EditorSession = {
      image,
      crop,
      finish(result) {
        if (editorSession.get() === session) editorSession.set(null);
        resolve(result);
      },
    };
    editorSession.set(session);
  });
}

/**
 * The cropper and the photo editor, drawn by the `ImageEditorHost` above the screens. Both give null
 * when the member cancels, and reject when the file is no picture.
 */
export const imageEditor = {
  /** Lets the member choose an area, which becomes a new JPEG of the given size. */
  crop: (path: string, options: CropOptions): Promise<StoredImage | null> => open(path, options),
  /** Lets the member draw, write and put stickers on a picture. The result is a JPEG at the same path. */
  async edit(path: string): Promise<StoredImage | null> {
    const edited = await open(path);
    if (!edited || edited.path === path) return edited;
    await files.move(edited.path, path);
    return { ...edited, path };
  },
};
