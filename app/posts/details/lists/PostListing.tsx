/*
 * Lists a community's posts of one status with a search field in the header, and gives each row
 * the menu and press behaviour that fit the post and the viewer. usePostList loads the pages,
 * searched narrows them on the device, and PostList draws what is left. Two views of the community
 * are in play: the one the screen was opened for and the one the server sends along with the
 * posts.
 */
import { memo, useState } from "react";
import { StyleSheet } from "react-native";
import type { CommunityInfoBean } from "@/community/model/CommunityInfoBean";
import { managesCommunity } from "@/community/model/standing";
import { CommunityRowPlaceholder } from "@/community/model/widgets/placeholders";
import { SearchField } from "@/components/form/SearchField";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { getUserFirstName } from "@/core/user/currentUser";
import { NavigationService } from "@/navigation/NavigationService";
import type { RouteParams, ScreenProps } from "@/navigation/routeParams";
import { PostListCard } from "@/posts/details/cards/PostListCard";
import { isDraft } from "@/posts/model/actions/api";
import { authorOf, isOwnPost } from "@/posts/model/actions/postRights";
import { CommunityPostStatusType } from "@/posts/model/PostBean";
import { getPostListing } from "./api";
import { cardPresses, detailsParams, type RowProps } from "./cardPresses";
import { listingActions } from "./listMenus";
import { PostList } from "./PostList";
import { type PostListState, usePostList } from "./usePostList";

const { PENDING, REJECT } = CommunityPostStatusType;

/**
 * The status goes before the draft flag, so a pending listing keeps its own hint even when
 * isDraftPost is set.
 */
function searchHint({ postStatus, isDraftPost }: RouteParams["PostListing"]) {
  if (postStatus === PENDING) return "Search Pending Post";
  if (postStatus === REJECT) return "Search Rejected Post";
  return isDraftPost ? "Search Draft Post" : "Search Post";
}

/** A search looks only at the posts loaded so far, and loads no more. */
function searched(list: PostListState["list"], keyword: string): PostListState["list"] {
  // Without a keyword the list passes through untouched, including its real loadMore, so paging
  // resumes once the search is cleared.
  if (!keyword) return list;
  // Case is ignored on both sides, so "sal" finds "Summer Sale". A post without a title gives
  // undefined here and is filtered out.
  const rows = list.rows.filter(({ postTitle }) => postTitle?.toLowerCase().includes(keyword.toLowerCase()));
  return { ...list, rows, loadMore: async () => {} };
}

/** A community's posts of one status, for review and housekeeping. */
export function PostListing({ route: { params } }: ScreenProps<"PostListing">) {
  const posts = usePostList("CMNTPOSTLIST_", (page) => getPostListing(params, page));
  // text follows each keystroke, while keyword is what filters the rows. Typing "sale" leaves the
  // list alone until the field is submitted or editing ends.
  const [text, setText] = useState("");
  const [keyword, setKeyword] = useState("");

  // Emptying the field also clears the keyword at once, so the full list returns without a submit.
  // The reset button takes the same path.
  function type(typed: string) {
    setText(typed);
    if (!typed) setKeyword("");
  }

  const search = (
    <SearchField
      value={text}
      placeholder={translate(searchHint(params))}
      onChangeText={type}
      onResetText={() => type("")}
      onSubmitEditing={setKeyword}
      onEndEditingText={setKeyword}
    />
  );

  // The copy replaces only the list, so rows still get the original actions, which act on
  // everything loaded and not just on the matches.
  return (
    <ScreenContainer
      edgeToEdge
      goBack={NavigationService.goBack}
      centerHeaderView={search}
      headerTitleContainerStyle={styles.search}
    >
      <PostList
        posts={{ ...posts, list: searched(posts.list, keyword) }}
        renderPost={(post) => (
          <Row post={post} actions={posts.actions} community={posts.community} openedFor={params.community} />
        )}
        skeleton={<CommunityRowPlaceholder />}
        emptyText={translate("My Post is empty")}
        pullToRefresh={false}
      />
    </ScreenContainer>
  );
}

/**
 * community is the server's latest description and is undefined until an answer brings one;
 * openedFor comes from the route and is there from the start if it was passed.
 */
const Row = memo(({ openedFor, ...row }: RowProps & { openedFor?: CommunityInfoBean }) => {
  const { post, community } = row;
  const isAdmin = managesCommunity(community);
  // For a draft the two ids are overwritten with undefined, which works only because that spread
  // follows detailsParams. The draft itself still travels in postInfo.
  const openDetails = () =>
    NavigationService.push("PostDetails", {
      ...detailsParams(post, "PostListing"),
      ...(isDraft(post) && { postID: undefined, cmntID: undefined }),
      isAdmin,
    });
  // The delete choice depends on openedFor, while the editor gets the server's community. After a
  // deletion reloadCovered runs in place of the default refresh.
  const presses = cardPresses(
    row,
    () => ({
      actions: listingActions(post, openedFor),
      editorCommunity: community,
      onDeleteEnded: row.actions.reloadCovered,
    }),
    openDetails,
  );
  // Only there can it be approved, or the reason be read.
  const isJudged = post.postStatus === REJECT || (post.postStatus === PENDING && isAdmin && !isOwnPost(post));
  // A judged post goes straight to its details and skips openPost. Another member's pending post
  // does so for an admin, but the admin's own pending post takes the usual way. The name shown is
  // displayName, then the viewer's first name on their own post, then the author.
  return (
    <PostListCard
      {...presses}
      onPressPost={isJudged ? openDetails : presses.onPressPost}
      hideLikeButton
      hideCommentButton
      postInfo={post}
      cmntInfo={community}
      creatorDisplayName={post.displayName || (isOwnPost(post) ? getUserFirstName() : authorOf(post))}
    />
  );
});

const styles = StyleSheet.create({
  // The field takes most of the empty right side of the bar.
  search: { alignItems: "stretch", marginEnd: normalizePixel(-36) },
});
