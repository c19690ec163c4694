// The joined forms in which packets and rows name a message's media:
//
//   kind      packet's FileName          row's fileName, once the file is in the room's folder
//   picture   preview|picture            picture
//   voice     duration|stored            duration;N]file
//   video     stored                     id.mp4
//   document  stored|documentName        id##documentName

const BAR = "|";
const VOICE_MARK = ";N]";
const DOCUMENT_MARK = "##";

export const joinWithBar = (first: string, second: string) => first + BAR + second;

/** What stands before and after the first bar; nothing without one. */
export function splitAtBar(fileName: string): [first: string, second: string] | undefined {
  const index = fileName.indexOf(BAR);
  return index < 0 ? undefined : [fileName.slice(0, index), fileName.slice(index + 1)];
}

export const voiceFileName = (duration: string, file: string) => duration + VOICE_MARK + file;

/** The duration is the sender's, who could have written the mark into it. */
export function parseVoiceFileName(fileName: string): { duration: string; file: string } | undefined {
  const parts = fileName.split(VOICE_MARK);
  const file = parts.length > 1 ? parts.pop() : undefined;
  return file === undefined ? undefined : { duration: parts[0] ?? "", file };
}

/** Older rows name a voice file by its whole path, of which only what follows the room's folder counts. */
export const voiceFileIn = (roomId: string, fileName: string): string | undefined =>
  parseVoiceFileName(fileName)?.file.split(`${roomId}/`).at(-1);

export const videoFileName = (messageId: string) => `${messageId}.mp4`;

export const documentFileName = (messageId: string, documentName: string) =>
  messageId + DOCUMENT_MARK + documentName;

/** The document's own name can hold the mark too. */
export function documentNameOf(fileName: string): string {
  const mark = fileName.indexOf(DOCUMENT_MARK);
  return mark < 0 ? fileName : fileName.slice(mark + DOCUMENT_MARK.length);
}

/** Also for a document that is still on its way; "" for a name in neither form. */
export const shownDocumentName = (fileName: string) =>
  fileName.includes(DOCUMENT_MARK) ? documentNameOf(fileName) : (splitAtBar(fileName)?.[1] ?? "");

const LONGEST_NAME = 255;
const bytesIn = (text: string) => new TextEncoder().encode(text).length;

/** The name under which a file can be stored. No file system takes more bytes, and other scripts need three a letter. */
export function storableName(fileName: string): string {
  if (bytesIn(fileName) <= LONGEST_NAME) return fileName;
  const extension = extensionOf(fileName).slice(0, 10);
  const ending = extension && `.${extension}`;
  // A letter has at least one byte.
  const letters = [...fileName.slice(0, LONGEST_NAME)];
  while (bytesIn(letters.join("") + ending) > LONGEST_NAME) letters.pop();
  return letters.join("") + ending;
}

/** What follows the last dot; "" without one. */
export const extensionOf = (name: string) => /\.([^.]*)$/.exec(name)?.[1] ?? "";

export const removeSpecialCharacterFromString = (text: string, character: string) =>
  text.replaceAll(character, "");

/** Whether a name from a peer, or any part of its joined form, could lead out of the folder it is put in. */
export const leadsOutsideFolder = (name: string) =>
  /[\\\0]/.test(name) || name.split(/[/|]|;N]|##/).includes("..");

/**
 * Whether a peer may call a message so. Its files are called after it: their names have to fit, or two messages could
 * share one, and their marks are out as well.
 */
export const isMessageId = (id: string) =>
  bytesIn(videoFileName(id)) <= LONGEST_NAME &&
  isPlainName(id) &&
  ![BAR, VOICE_MARK, DOCUMENT_MARK].some((mark) => id.includes(mark));

/** Whether a name from a peer is exactly one step down from a folder. */
export const isPlainName = (name: string) => !/^\.?$|\//.test(name) && !leadsOutsideFolder(name);
