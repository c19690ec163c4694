const UNITS = ["Bytes", "KB", "MB", "GB", "TB", "PB", "EB", "ZB", "YB"];

/** 1536 → "1.5 KB". The unit is chosen before the rounding. */
export function sizeInWords(bytes: number): string {
  if (!(bytes >= 1)) return "0 Bytes";
  const power = Math.floor(Math.log2(bytes) / 10);
  return `${Number((bytes / 1024 ** power).toFixed(2))} ${UNITS[power]}`;
}
