/*
 * Offers hashtags to choose from and lists the posts of a chosen one. The suggestions come from a
 * fixed list and need no request, while the posts come from `useHashtagPosts`. The search screen
 * shows one or the other and keeps the chosen tag itself.
 */
import { ScrollView, StyleSheet } from "react-native";
import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/buttons/Touchable";
import { Icon } from "@/components/Icon";
import { PagedList } from "@/components/lists/PagedList";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { NavigationService } from "@/navigation/NavigationService";
import { PostListCard } from "@/posts/details/cards/PostListCard";
import { detailsParams } from "@/posts/details/lists/cardPresses";
import type { ShownPost } from "@/posts/details/ShownPost";
import { openPost } from "@/posts/model/actions/openPost";
import { showPostMenu } from "@/posts/model/actions/postMenu";
import { useHashtagPosts } from "./useHashtagPosts";

const TAGS = ["#community", "#events", "#family", "#food", "#garden", "#music", "#running", "#volunteer"];

/**
 * Matching is by substring and minds the case: "#" keeps all the tags, "#f" leaves "#family" and
 * "#food", and "#F" leaves none. With "handled", a tap on a tag counts at once, even while the
 * keyboard is open.
 */
export function HashtagSuggestions({ text, onChoose }: { text: string; onChoose(tag: string): void }) {
  return (
    <ScrollView keyboardShouldPersistTaps="handled">
      {TAGS.filter((tag) => tag.includes(text)).map((tag) => (
        <Touchable key={tag} onPress={() => onChoose(tag)} style={styles.suggestion}>
          <Icon name="pricetag-outline" size={18} />
          <AppText font="bold">{tag}</AppText>
        </Touchable>
      ))}
    </ScrollView>
  );
}

export function HashtagPosts({ tag }: { tag: string }) {
  const list = useHashtagPosts(tag);
  // Defined inside the component because the menu needs `list.reload`, so that the list is loaded
  // again after a post is deleted.
  function renderPost(post: ShownPost) {
    // Shared by two presses: the comment button calls it directly, while a press on the post hands
    // it to `openPost`.
    const openDetails = () => NavigationService.navigate("PostDetails", detailsParams(post, "HomePostList"));
    return (
      <PostListCard
        postInfo={post}
        breadcrumb={post.breadcrumb}
        onPressPost={() => openPost(post, openDetails)}
        onPressActionComment={openDetails}
        onPressMoreButton={() => showPostMenu(post, { actions: ["Copy Link"], onDeleteEnded: list.reload })}
      />
    );
  }
  return <PagedList list={list} renderItem={renderPost} empty={translate("No result found")} />;
}

const styles = StyleSheet.create({
  suggestion: {
    flexDirection: "row",
    alignItems: "center",
    gap: normalizePixel(12),
    paddingHorizontal: normalizePixel(20),
    paddingVertical: normalizePixel(14),
  },
});
