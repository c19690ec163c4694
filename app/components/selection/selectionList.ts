export interface SelectionListItem<Id extends number | string = number | string> {
  id: Id;
  name: string;
  /** The stored file name of its picture. */
  logo?: string;
  breadcrumbs?: string[];
  /** Whether it is selected. */
  isEnabled?: boolean;
}

/** Selected items first; within each group by name, character code by character code. */
export function sortItems<Item extends SelectionListItem>(items: readonly Item[]): Item[] {
  return [...items].sort((a, b) => {
    if (Boolean(a.isEnabled) !== Boolean(b.isEnabled)) return a.isEnabled ? -1 : 1;
    const [first, second] = [a.name.toLowerCase(), b.name.toLowerCase()];
    return first < second ? -1 : Number(first > second);
  });
}

export function selectWhere<Item extends SelectionListItem>(
  items: readonly Item[],
  isSelected: (item: Item) => boolean,
): Item[] {
  return items.map((item) =>
    Boolean(item.isEnabled) === isSelected(item) ? item : { ...item, isEnabled: !item.isEnabled },
  );
}

export function selectedIds<Id extends number | string>(items: readonly SelectionListItem<Id>[]): Id[] {
  return items.filter(({ isEnabled }) => isEnabled).map(({ id }) => id);
}
