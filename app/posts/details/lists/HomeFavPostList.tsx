/*
 * Shows one list over all communities, in one of two modes picked by the route's isFavourite flag.
 * The flag chooses the request, the rule for when a post leaves the list, and the menu of each
 * row. Pages flow from the getter through usePostList into PostList, which draws a Row for each
 * post.
 */
import { memo } from "react";
import { AboveKeyboard } from "@/components/frames/AboveKeyboard";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { EventCardSkeleton } from "@/components/skeleton/EventCardSkeleton";
import { translate } from "@/core/i18n/translate";
import { NavigationService } from "@/navigation/NavigationService";
import type { ScreenProps } from "@/navigation/routeParams";
import { PostCard } from "@/posts/model/PostCard";
import { getAllFavourites, getMyPostsByStatus } from "./api";
import { cardPresses, detailsParams, type RowProps } from "./cardPresses";
import { AUTHOR_ACTIONS } from "./listMenus";
import { PostList } from "./PostList";
import { isStillFavourite, usePostList } from "./usePostList";

/** Across all communities: the member's favourites, or their own posts of one status. */
export function HomeFavPostList({ route }: ScreenProps<"HomeFavPostList">) {
  // The title is also the start of the empty text, so it defaults to an empty string to keep the
  // word "undefined" out of that sentence.
  const { title = "", isFavourite, postStatus } = route.params;
  // Only favourites pass isStillFavourite, so a post whose favourite mark is taken off drops out
  // at once. In the other mode the hook's default keeps it listed.
  const posts = usePostList(
    "HOMEFAVPOSTLIST",
    (page) => (isFavourite ? getAllFavourites(page) : getMyPostsByStatus(postStatus, page)),
    isFavourite ? isStillFavourite : undefined,
  );
  return (
    <AboveKeyboard>
      <ScreenContainer edgeToEdge headerTitle={title} goBack={NavigationService.goBack}>
        <PostList
          posts={posts}
          renderPost={(post) => <Row post={post} actions={posts.actions} isFavourite={isFavourite} />}
          skeleton={<EventCardSkeleton />}
          emptyText={title + translate(" is empty")}
        />
      </ScreenContainer>
    </AboveKeyboard>
  );
}

/**
 * isFavourite is split off so that the rest is exactly the RowProps that cardPresses takes. Memo
 * works here because posts.actions keeps its identity between renders; an object built inline
 * would redraw every row.
 */
const Row = memo(({ isFavourite, ...row }: RowProps & { isFavourite?: boolean }) => {
  const presses = cardPresses(
    row,
    () => ({
      actions: [...(isFavourite ? [] : AUTHOR_ACTIONS), "Copy Link"],
      editsAnyAnswer: true,
      onDeleteEnded: row.actions.reloadCovered,
    }),
    () => NavigationService.navigate("PostDetails", detailsParams(row.post, "HomePostList")),
  );
  // The menu set up above replaces the default refresh after a deletion with reloadCovered, and
  // the details open by navigate instead of the default push.
  return <PostCard {...presses} postInfo={row.post} />;
});
