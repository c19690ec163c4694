/*
 * Holds the state of a comment thread: its pages, their order, the block list, the composer and
 * the changes under way. Pages come from the host's `CommentSource` through `toListPage`. Whatever
 * the server accepts, be it a new comment, an edit or a deletion, leads to a refresh from the
 * first page on. One busy flag covers all of these calls and holds back both sending and paging
 * while any of them runs.
 */
import { useCallback, useMemo, useState } from "react";
import { showDialog } from "@/components/dialogs/showDialog";
import { useLatestWhileMounted } from "@/components/hooks/useLatestWhileMounted";
import { useOnFocus } from "@/components/hooks/useOnFocus";
import { type PagedListOptions, usePagedList } from "@/components/lists/usePagedList";
import { inBackground } from "@/core/debugLog";
import type { CommentBean } from "@/posts/details/CommentBean";
import { readBlockList } from "@/posts/model/comments/blockList";
import { EditCommentDialog } from "@/posts/model/comments/EditCommentDialog";
import { useCommentComposer } from "@/posts/model/comments/useCommentComposer";
import type { CommentSource } from "./CommentSource";
import { mentionCandidates, toListPage } from "./commentPages";

interface ThreadOptions extends Pick<PagedListOptions<CommentBean>, "enabled" | "query" | "changedAt"> {
  /** A call of the host's own that holds back sending and paging. */
  isHostBusy?: boolean;
}

export type CommentThreadState = ReturnType<typeof useCommentThread>;

/** The comments of a post or an event, their order and their composer. `CommentThread` draws them. */
export function useCommentThread(source: CommentSource, { isHostBusy, ...options }: ThreadOptions = {}) {
  const list = usePagedList<CommentBean>(
    async (startIdx, purpose) => {
      const page = await source.loadPage(startIdx, purpose);
      return page && toListPage(page, startIdx);
    },
    {
      ...options,
      // A comment without an id gets no key rather than one shared with others like it.
      keyOf: ({ commentId }) => (commentId === undefined ? undefined : source.keyPrefix + commentId),
    },
  );
  const [isLatestFirst, setLatestFirst] = useState(true);
  // A count and not a flag, since changes to different comments can overlap and the first to
  // finish must not end the busy state of the second.
  const [changesRunning, setChangesRunning] = useState(0);
  const [blockList, setBlockList] = useState<readonly string[]>([]);
  // Somebody may have been blocked in another thread meanwhile.
  useOnFocus(useCallback(() => inBackground("block list", () => readBlockList().then(setBlockList)), []));

  // Lets the stable actions below reach the source of the latest drawing, so the host may build a
  // new one each time.
  const host = useLatestWhileMounted(source);

  const { refresh, removeRow } = list;
  const composer = useCommentComposer({
    category: source.category,
    uploadFailure: source.uploadFailure,
    send: source.post,
    onSent() {
      if (!host.current) return;
      host.current.onChanged?.();
      void refresh();
    },
  });

  // Stable, so that the rows are not drawn again with the screen.
  const actions = useMemo(() => {
    // A second press finds the first still on its way.
    const running = new Set<CommentBean["commentId"]>();
    // Runs one change per comment at a time and tells whether it was accepted; a repeat while the
    // first is running gives false and sends nothing. The cleanup sits in `finally`, so a call
    // that throws also releases the comment and the busy state.
    async function change(commentId: CommentBean["commentId"], send: () => Promise<unknown> | undefined) {
      if (running.has(commentId)) return false;
      running.add(commentId);
      setChangesRunning((count) => count + 1);
      const isAccepted = Boolean(
        await send()?.finally(() => {
          running.delete(commentId);
          setChangesRunning((count) => count - 1);
        }),
      );
      if (isAccepted && host.current) void refresh();
      return isAccepted;
    }

    async function update(comment: CommentBean, close: () => void) {
      // The dialog closes only on success, so after a refusal the typed text is still there.
      if (await change(comment.commentId, () => host.current?.modify(comment))) close();
    }

    return {
      setBlockList,
      report: (comment: CommentBean) => host.current?.report(comment),
      async remove(commentId: number | string) {
        // The row is removed inside the call, before `change` starts its refresh. Done afterwards,
        // it could come too late for an answer without a list.
        const isRemoved = await change(commentId, async () => {
          const answer = await host.current?.remove(commentId);
          // Some servers then leave out the list, which would keep the last comment.
          if (answer) removeRow({ commentId, edited: false });
          return answer;
        });
        // Edits do not report a change to the host, as they leave the number of comments alone.
        if (isRemoved) host.current?.onChanged?.();
      },
      edit(comment: CommentBean) {
        const close = showDialog(
          <EditCommentDialog
            originalComment={comment.comment ?? ""}
            onPressButton={(cancelled, text) =>
              cancelled ? close() : update({ ...comment, comment: text }, close)
            }
          />,
        );
      },
    };
  }, [refresh, removeRow, host]);

  // Copied first, because `reverse` works in place and would turn round the rows that the list
  // itself holds.
  const rows = useMemo(
    () => (isLatestFirst ? list.rows : [...list.rows].reverse()),
    [list.rows, isLatestFirst],
  );
  const suggestionsData = useMemo(() => mentionCandidates(list.rows), [list.rows]);
  const isBusy = Boolean(isHostBusy) || list.isLoading || composer.isCallingAPI || changesRunning > 0;
  // False until the first page has arrived, and also after a failure that left no rows. A loaded
  // thread without comments can still change its order.
  const holdsPages = list.isLoaded && (rows.length > 0 || !list.hasFailed);

  return {
    list: {
      ...list,
      rows,
      // Checked again at the call, as the list may ask for more without looking at `canLoadMore`.
      loadMore: async () => (isBusy ? undefined : list.loadMore()),
      canLoadMore: list.canLoadMore && !isBusy,
    },
    composer: { ...composer, suggestionsData, isCallingAPI: isBusy },
    blockList,
    actions,
    isLatestFirst,
    toggleOrder() {
      if (holdsPages) setLatestFirst(!isLatestFirst);
    },
  };
}
