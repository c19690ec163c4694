/** A record as the server may send it: any field can be missing or null. */
export type Nullable<Fields> = { [Name in keyof Fields]?: Fields[Name] | null };

/** Copies the named fields, in that order. Missing and null ones stay absent; all others are dropped. */
export function pickFields<Fields, Name extends keyof Fields = keyof Fields>(
  source: Nullable<Fields>,
  names: readonly Name[],
): Partial<Pick<Fields, Name>> {
  const picked: Partial<Pick<Fields, Name>> = {};
  for (const name of names) {
    const value = source[name];
    if (value !== undefined && value !== null) picked[name] = value;
  }
  return picked;
}
