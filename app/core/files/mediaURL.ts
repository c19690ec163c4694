import { WebServiceURL } from "@/core/WebServiceURL";

export const getFileServletURL = (): string => WebServiceURL.API_DOMAIN + WebServiceURL.FILE_UPLOAD_URL;

/** The address of a stored file, whatever its name holds. No name gives "". */
export function getPostMediaImage(name: string | null | undefined): string {
  return name ? `${getFileServletURL()}?type=download&name=${name}` : "";
}

/** The address of a stored file, or null for a missing or odd name, so that a placeholder is shown. */
export function getMediaURL(name: string | null | undefined): string | null {
  return name && /^[\w/.-]+$/.test(name) ? getPostMediaImage(name) : null;
}
