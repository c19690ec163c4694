/**
 * Maps a file name's extension to a media type by looking up what follows the last dot in lower
 * case: "Trip.final.JPG" gives "jpg" and so image/jpeg. Unknown extensions get
 * application/octet-stream. A name without a dot is looked up whole, as `lastIndexOf` gives -1 and
 * the slice then starts at 0.
 */
const MIME_TYPES = new Map(
  Object.entries({
    jpg: "image/jpeg",
    jpeg: "image/jpeg",
    png: "image/png",
    gif: "image/gif",
    webp: "image/webp",
    heic: "image/heic",
    mp4: "video/mp4",
    mov: "video/quicktime",
    webm: "video/webm",
    aac: "audio/aac",
    m4a: "audio/mp4",
    mp3: "audio/mpeg",
    wav: "audio/wav",
    pdf: "application/pdf",
    zip: "application/zip",
    txt: "text/plain",
    log: "text/plain",
    csv: "text/csv",
    vcf: "text/vcard",
    doc: "application/msword",
    xls: "application/vnd.ms-excel",
    ppt: "application/vnd.ms-powerpoint",
    docx: "application/vnd.openxmlformats-officedocument.wordprocessingml.document",
    xlsx: "application/vnd.openxmlformats-officedocument.spreadsheetml.sheet",
    pptx: "application/vnd.openxmlformats-officedocument.presentationml.presentation",
  }),
);

/** The media type that a file's name suggests. */
export const mimeTypeOf = (name: string): string =>
  MIME_TYPES.get(name.slice(name.lastIndexOf(".") + 1).toLowerCase()) ?? "application/octet-stream";
