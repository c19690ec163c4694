import { Constant } from "@/core/Constant";
import { files } from "@/platform/files";

// A "relative" path starts with "/" and lies under the documents folder, as the folders in `Constant` do.

export function getFileMainDirectoryPath(): string {
  return files.documentDir;
}

export function getAbsoluePathForFilePath(relativePath: string): string {
  return files.documentDir + relativePath;
}

export function getFileBase64FromFilePath(relativePath: string): Promise<string> {
  return files.readBase64(getAbsoluePathForFilePath(relativePath));
}

export function getFileBase64WithAbsoultePath(path: string): Promise<string> {
  return files.readBase64(path);
}

/** A picture in the community folder, as Base64. */
export function getImage(name: string): Promise<string> {
  return getFileBase64FromFilePath(Constant.ZR_COMMUNITY_IMAGE_PATH + name);
}

export function checkIsFilePathExist(path: string): Promise<boolean> {
  return files.exists(path).catch(() => false);
}

const succeeds = (work: Promise<unknown>) =>
  work.then(
    () => true,
    () => false,
  );

/** False when there was no such file or it could not be removed. */
export async function deleteFileFromPath(path: string): Promise<boolean> {
  return (await checkIsFilePathExist(path)) && succeeds(files.remove(path));
}

/** @public For a folder that must exist while empty: writing a file makes its folders by itself. */
export function createFileDirectory(relativePath: string): Promise<boolean> {
  return succeeds(files.makeDir(getAbsoluePathForFilePath(relativePath)));
}

/** Copies or moves a file into a relative folder, and gives its new absolute path. */
export async function storeChatImage(
  fileName: string,
  sourcePath: string,
  folder: string,
  deleteSource = false,
): Promise<string> {
  const target = getAbsoluePathForFilePath(`${folder.replace(/\/$/, "")}/${fileName}`);
  await (deleteSource ? files.move : files.copy)(sourcePath, target);
  return target;
}

/** False when the file could not be written. */
export function storeBase64ImageDataIntoFileSystem(
  fileName: string,
  folder: string,
  base64: string,
): Promise<boolean> {
  return succeeds(files.writeBase64(getAbsoluePathForFilePath(folder + fileName), base64));
}

/** Relative. Only the first dot is replaced: stored rows and backups rely on these names. */
export function retrieveUserAvatarLocalFilePath(email: string): string {
  return `${Constant.ZR_CONTACT_IMAGE_PATH}${email.replace(".", "_")}.jpg`;
}
