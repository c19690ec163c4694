import { files } from "@/platform/files";
import { images } from "@/platform/images";
import type { Size, StoredImage } from "@/platform/images/types";
import { createMemberRequests, type MemberRequest } from "@/platform/support/memberRequests";

export interface CropOptions extends Size {
  title: string;
  /** Shows a round mask; the result is still a rectangle. */
  circle: boolean;
}

export interface EditorSession extends MemberRequest {
  image: StoredImage;
  /** Absent for the photo editor. */
  crop?: CropOptions;
  /** Ends the session with the new picture, or with null when the member cancels. */
  finish(result: StoredImage | null): void;
}

/** What the `ImageEditorHost` of each screen shows. A test plays the member by calling `finish`. */
export const editorSessions = createMemberRequests<EditorSession>();

async function open(path: string, screen?: string, crop?: CropOptions): Promise<StoredImage | null> {
  const image = { path, ...(await images.size(path)) };
  return new Promise((resolve) => {
    const session: EditorSession = {
      image,
      crop,
      screen,
      finish(result) {
        editorSessions.end(session);
        resolve(result);
      },
      cancel: () => session.finish(null),
    };
    editorSessions.add(session);
  });
}

/**
 * The cropper and the photo editor, drawn by the `ImageEditorHost` above the screen with the given key. Both
 * give null when the member cancels, and reject when the file is no picture.
 */
export const imageEditor = {
  /** Lets the member choose an area, which becomes a new JPEG of the given size. */
  crop: (path: string, options: CropOptions, screen?: string): Promise<StoredImage | null> =>
    open(path, screen, options),
  /** Lets the member draw, write and put stickers on a picture. The result is a JPEG at the same path. */
  async edit(path: string, screen?: string): Promise<StoredImage | null> {
    const edited = await open(path, screen);
    if (!edited || edited.path === path) return edited;
    await files.move(edited.path, path);
    return { ...edited, path };
  },
};
