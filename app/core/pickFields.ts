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

/** The names of all of a record's fields. The types name one that is missing, which would silently be dropped. */
export const allFieldsOf =
  <Fields>() =>
  <const Names extends readonly (keyof Fields)[]>(
    names: Names &
      ([Exclude<keyof Fields, Names[number]>] extends [never]
        ? unknown
        : { missing: Exclude<keyof Fields, Names[number]> }),
  ): Names =>
    names;
