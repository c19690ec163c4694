import type { Page } from "@/components/lists/Page";
import type { CommentBean } from "@/posts/details/CommentBean";
import type { MentionCandidate } from "@/posts/model/comments/useMentions";
import type { CommentPage } from "./CommentSource";

/** Nothing for an answer that counts pages but brings none, which leaves the list as it is. */
export function toListPage(
  { comments, totalPages }: CommentPage,
  startIdx: number,
): Page<CommentBean> | undefined {
  if (!comments && totalPages > 0) return undefined;
  const next = Math.max(startIdx, 1) + 1;
  return { rows: comments ?? [], next: next <= totalPages ? next : undefined };
}

/** Each commenter once, by name. */
export function mentionCandidates(comments: readonly CommentBean[]): MentionCandidate[] {
  const names = new Map<string, string>();
  for (const { createBy, userId } of comments) {
    if (createBy && userId && !names.has(createBy)) names.set(createBy, userId);
  }
  return [...names]
    .map(([id, name]) => ({ id, name }))
    .sort((a, b) => a.name.toLowerCase().localeCompare(b.name.toLowerCase()));
}
