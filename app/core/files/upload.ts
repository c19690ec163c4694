import { AppSession } from "@/core/AppSession";
import { logFailure } from "@/core/debugLog";
import { translate } from "@/core/i18n/translate";
import { asRecord, asText } from "@/core/json";
import { getMyEmailAddress } from "@/core/user/currentUser";
import { files } from "@/platform/files";
import type { UploadOptions, UploadResult } from "@/platform/files/types";
import { images } from "@/platform/images";
import { getFileServletURL } from "./mediaURL";

export const FileUploadServletCateogry = {
  PROFILE_AVATAR: "PROFILE_AVATAR",
  COMMUNITY_LOGO: "COMMUNITY_LOGO",
  COMMUNITY_COVER_IMAGE: "COMMUNITY_COVER_IMAGE",
  POST_ATTACHMENT: "POST_ATTACHMENT",
  POST_COMMENT_ATTACHMENT: "POST_COMMENT_ATTACHMENT",
  EVENT_IMAGE: "EVENT_IMAGE",
  EVENT_COMMENT_ATTACHMENT: "EVENT_COMMENT_ATTACHMENT",
  MARKETPLACE_IMAGE: "MARKETPLACE_IMAGE",
  GROUP_TALK_LOGO: "GROUP_TALK_LOGO",
  CHAT_ATTACHMENT: "CHAT_ATTACHMENT",
  CHAT_BACKUP: "CHAT_BACKUP",
} as const;

export type UploadCategory = keyof typeof FileUploadServletCateogry;

/** A `PickedFile` is one as it stands. */
export interface LocalFile {
  path: string;
  /** The media type. */
  type: string;
  /** The file's own name by default. */
  fileName?: string;
}

export interface UploadSettings extends Pick<UploadOptions, "onProgress" | "signal"> {
  /** Sends a picture without resizing it. */
  keepAsIs?: boolean;
  /** The web server's file servlet by default. */
  url?: string;
}

const MAX_PICTURE_WIDTH = 1200;

/** Runs the task on a JPEG copy at most 1200 wide; on the file itself when it is a GIF or no readable picture. */
async function withResized<Result>(
  { path, type }: LocalFile,
  task: (path: string) => Promise<Result>,
): Promise<Result> {
  if (!type.startsWith("image") || type.includes("gif")) return task(path);

  const resized = await images
    .size(path)
    .then(({ height }) =>
      images.resize(path, { maxWidth: MAX_PICTURE_WIDTH, maxHeight: height, quality: 0.9 }),
    )
    .catch(() => undefined);
  try {
    return await task(resized?.path ?? path);
  } finally {
    if (resized) await files.remove(resized.path).catch(() => {});
  }
}

/** The picture as Base64, resized as for an upload. */
export function resizeImage(imageFilePath: string, mimeType: string): Promise<string> {
  return withResized({ path: imageFilePath, type: mimeType }, files.readBase64);
}

/** Sends any file, pictures resized, and gives whatever the servlet answered. Rejects when no answer came. */
export function uploadImageToServer(
  file: LocalFile,
  category: UploadCategory,
  { keepAsIs, url = getFileServletURL(), ...transfer }: UploadSettings = {},
): Promise<UploadResult> {
  const send = (path: string) =>
    files.upload({
      ...transfer,
      url,
      path,
      headers: { responseType: "json" },
      fields: { type: "uploadpart", jid: getMyEmailAddress(), category },
      fileName: file.fileName || file.path.split("/").pop(),
      mimeType: file.type,
    });
  return keepAsIs ? send(file.path) : withResized(file, send);
}

/**
 * `uploadImageToServer`, judged: gives the stored name, or rejects with a message fit for a toast. Once its session has
 * ended it always rejects, or what the file is for would be sent in the next member's name.
 */
export async function uploadFile(
  file: LocalFile,
  category: UploadCategory,
  settings?: UploadSettings,
): Promise<string> {
  const session = AppSession.getInstance();
  const { identity } = session;
  const result = await uploadImageToServer(file, category, settings).catch((error) =>
    logFailure("upload", error),
  );
  // Without a text, so that no toast tells the member of it.
  if (session.identity !== identity) throw new Error();
  const { name, refusal } = readUploadAnswer(result?.body);
  if (name) return name;
  throw new Error(refusal || translate("Encounter error, please try again later."));
}

/** The stored name of a good answer and the servlet's message of any other; each "" where there is none. */
export function readUploadAnswer(body: string | undefined): { name: string; refusal: string } {
  const { response, result, data } = asRecord(body);
  return {
    name: (response === "00000" && asText(result).split("=").pop()) || "",
    refusal: asText([asRecord(data).responseMsg].flat()[0]),
  };
}

/** The name of a picture or zip file at the end of the servlet's `result`, or "". */
export function retrieveUploadFileName(result: string | null | undefined): string {
  return /name=(.*.(?:jpg|png|zip))$/.exec(result ?? "")?.[1] ?? "";
}
