/** A row on its way from one place in a list to another. */
export interface Move {
  from: number;
  to: number;
}

/** By how many places a row steps aside for the one that is dragged past it. */
export function stepAside(index: number, { from, to }: Move): number {
  if (index > from && index <= to) return -1;
  return index < from && index >= to ? 1 : 0;
}

export function afterMove<Row>(rows: readonly Row[], { from, to }: Move): Row[] {
  const reordered = [...rows];
  reordered.splice(to, 0, ...reordered.splice(from, 1));
  return reordered;
}
