/*
 * Runs the search screen, which looks for communities and, if the hashtag setting is on, also for
 * posts by tag. Typing only updates the field and the suggestions; a submit decides what is
 * searched. `content` then picks one view from the state: suggestions, posts of a tag, a
 * placeholder or the community results.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import { ListRowPlaceholder } from "@/community/model/widgets/placeholders";
import { AppText } from "@/components/AppText";
import { TryAgain } from "@/components/buttons/TryAgain";
import { SearchField } from "@/components/form/SearchField";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { BackToTopList } from "@/components/lists/BackToTopList";
import { Constant } from "@/core/Constant";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { NavigationService } from "@/navigation/NavigationService";
import { RefreshControl } from "@/platform/lists/RefreshControl";
import { CommunitySearchRow } from "./CommunitySearchRow";
import { HashtagPosts, HashtagSuggestions } from "./HashtagDemo";
import { useCommunitySearch } from "./useCommunitySearch";

/**
 * With the setting off this is false for any text, so a "#" is searched like other text.
 */
const isHashtag = (text: string) => Constant.SEARCH_HASHTAG_DEMO && text.startsWith("#");

export function SearchCommunityListing() {
  const { rows, retry, isLoaded, isRefreshing, search, results } = useCommunitySearch();
  // `text` follows the field, while `tag` changes only on a submit, so the posts stay put while
  // the member types on.
  const [text, setText] = useState("");
  const [isSuggesting, setSuggesting] = useState(false);
  const [tag, setTag] = useState<string>();

  // Suggestions open when the text is exactly "#" and stay while it still starts with one: "#"
  // then "#f" keeps them, but "#food" pasted in one go does not open them.
  function type(typed: string) {
    setText(typed);
    setSuggesting(isHashtag(typed) && (isSuggesting || typed === "#"));
  }

  // Serves both the keyboard and a tapped suggestion, which is why it sets the text too. A plain
  // text clears `tag`, as otherwise the old tag's posts would go on hiding the community results.
  function submit(submitted: string) {
    setText(submitted);
    setSuggesting(false);
    setTag(isHashtag(submitted) ? submitted : undefined);
    if (!isHashtag(submitted)) void search(submitted);
  }

  // The order decides: suggestions cover the posts of an earlier tag, and a tag covers the
  // community results, loaded or not. An empty list offers another try if `retry` is set, and
  // otherwise says that nothing was found.
  function content() {
    if (isSuggesting) return <HashtagSuggestions text={text} onChoose={submit} />;
    if (tag) return <HashtagPosts tag={tag} />;
    if (!isLoaded) return <ListRowPlaceholder />;
    return (
      <BackToTopList
        data={rows}
        keyExtractor={({ cmntId }) => String(cmntId)}
        renderItem={({ item }) => <CommunitySearchRow community={item} results={results} />}
        ListEmptyComponent={
          retry ? (
            <TryAgain onPress={retry} />
          ) : (
            <AppText centered color={Palette.color.COLOR_WARM_GREY} style={styles.empty}>
              {translate("No result found")}
            </AppText>
          )
        }
        refreshControl={<RefreshControl refreshing={isRefreshing} onRefresh={results.reload} />}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
      />
    );
  }

  const placeholder = translate(Constant.SEARCH_HASHTAG_DEMO ? "Search zarnel" : "Search Community");
  return (
    <ScreenContainer
      edgeToEdge
      goBack={NavigationService.goBack}
      centerHeaderView={
        <SearchField value={text} placeholder={placeholder} onChangeText={type} onSubmitEditing={submit} />
      }
      headerTitleContainerStyle={styles.field}
    >
      {content()}
    </ScreenContainer>
  );
}

const styles = StyleSheet.create({
  // The field takes most of the empty right side of the bar.
  field: { alignItems: "stretch", marginEnd: normalizePixel(-36) },
  empty: { padding: normalizePixel(32) },
});
