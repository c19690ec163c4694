/*
 * Turns comments as the server gives them into what the paged list and the mention suggestions
 * take.
 */
import { numberedPage, type PageAnswer } from "@/components/lists/Page";
import type { CommentBean } from "@/posts/details/CommentBean";
import type { MentionCandidate } from "@/posts/model/comments/useMentions";
import type { CommentPage } from "./CommentSource";

/** An answer that counts no pages empties the list. */
export function toListPage({ comments, totalPages }: CommentPage, startIdx: number): PageAnswer<CommentBean> {
  // The first page is asked for as 0 but numbered 1; later ones keep their number, so 0 gives 1
  // and 2 gives 2.
  if (comments) return numberedPage(comments, Math.max(startIdx, 1), totalPages);
  return totalPages === 0 ? { rows: [] } : "unchanged";
}

/** Each commenter once, by name. */
export function mentionCandidates(comments: readonly CommentBean[]): MentionCandidate[] {
  const names = new Map<string, string>();
  for (const { createBy, userId } of comments) {
    // The first name found for an id stays, and comments lacking either field are passed over.
    if (createBy && userId && !names.has(createBy)) names.set(createBy, userId);
  }
  return [...names]
    .map(([id, name]) => ({ id, name }))
    .sort((a, b) => a.name.toLowerCase().localeCompare(b.name.toLowerCase()));
}
