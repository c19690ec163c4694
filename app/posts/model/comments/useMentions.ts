import { useEffect, useState } from "react";

export interface MentionCandidate {
  /** The member's e-mail address. */
  id: string;
  name: string;
}

const FILTER_PAUSE_MS = 200;

/** The "@…" being typed at the end of the text. An "@" inside a word, as in an address, is none. */
const keywordOf = (text: string) => /(?:^|\s)(@[^\s@]*)$/.exec(text)?.[1];

/** The members who fit the mention being typed, narrowed whenever typing pauses. */
export function useMentions(text: string, candidates: readonly MentionCandidate[] = []) {
  const keyword = candidates.length > 0 ? keywordOf(text) : undefined;
  const [filteredBy, setFilteredBy] = useState<string>();

  useEffect(() => {
    if (keyword === undefined) return setFilteredBy(undefined);
    const timer = setTimeout(() => setFilteredBy(keyword.slice(1).toLowerCase()), FILTER_PAUSE_MS);
    return () => clearTimeout(timer);
  }, [keyword]);

  const isTracking = keyword !== undefined && filteredBy !== undefined;
  return {
    suggestions: isTracking ? candidates.filter(({ name }) => name.toLowerCase().includes(filteredBy)) : [],
    /** The text with the mention completed. The list lags behind typing, the keyword does not. */
    complete: ({ name }: MentionCandidate) =>
      `${text.slice(0, text.length - (keyword?.length ?? 0))}@${name} `,
  };
}
