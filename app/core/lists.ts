export function splitArrayIntoChunk<Item>(size: number, list: readonly Item[]): Item[][] {
  return Array.from({ length: Math.ceil(list.length / size) }, (_, index) =>
    list.slice(index * size, (index + 1) * size),
  );
}

/** The first record for each value of the key, in their order. A number and its text are one value. */
export function getUnique<Item>(list: readonly Item[], key: keyof Item): Item[] {
  const seen = new Set<string>();
  return list.filter((item) => !seen.has(String(item[key])) && seen.add(String(item[key])));
}

export function groupBy<Item>(list: readonly Item[], key: keyof Item): Record<string, Item[]> {
  const groups = new Map<string, Item[]>();
  for (const item of list) {
    const name = String(item[key]);
    const group = groups.get(name);
    if (group) group.push(item);
    else groups.set(name, [item]);
  }
  return Object.fromEntries(groups);
}

/** @public Moves an entry within the list itself, padding the list when the target lies beyond its end. */
export function moveArrayIndex<Item>(list: Item[], from: number, to: number): Item[] {
  list.length = Math.max(list.length, to + 1);
  list.splice(to, 0, ...list.splice(from, 1));
  return list;
}
