/** The values of `loaded`, save for those that `draft` has changed since it was `before`. */
export function keepChanges<Draft extends object>(draft: Draft, before: Draft, loaded: Draft): Draft {
  const changes = Object.entries(draft).filter(([name, value]) => value !== before[name as keyof Draft]);
  return { ...loaded, ...Object.fromEntries(changes) };
}
