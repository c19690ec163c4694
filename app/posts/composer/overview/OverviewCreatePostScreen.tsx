/*
 * Lets a member choose between the two post types before composing, and offers a tick box that
 * stops this explanation from being shown again. The chosen type and the tick live in component
 * state and go nowhere until Done is pressed. Done then writes the tick to storage, copies it into
 * the running session and moves on to the CreatePostV2 route with the chosen type and the
 * community this screen was given. Closing with the header button skips all of that, so neither
 * choice is kept.
 */
import { useState } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { IconButton } from "@/components/buttons/IconButton";
import { ThemedButton } from "@/components/buttons/ThemedButton";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { Icon } from "@/components/Icon";
import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { storeAsyncStorageData } from "@/core/storage";
import { NavigationService } from "@/navigation/NavigationService";
import type { ScreenProps } from "@/navigation/routeParams";
import { type NewPostType, newPostType } from "@/posts/composer/newPostType";
import { postTypeOptions } from "@/posts/composer/sheets/postTypeOptions";
import { RadioSelectionList } from "@/posts/composer/sheets/RadioSelectionList";

/**
 * Built once when the module loads, so every render hands the list the same array. The
 * descriptions are HTML, which is why the first one may carry an italic tag.
 */
const OPTIONS = postTypeOptions(
  "Keeping it simple! Just create your post on <i>zarnel</i> with or without media.",
  "When you have more to share, this is a great option for you to compose your Article! User can check out more in-depth information about your post.",
);

/** Explains the two post types, until the member has had enough of it. */
export function OverviewCreatePostScreen({ route }: ScreenProps<"OverviewCreatePost">) {
  const themeColor = useThemeColor();
  // Starts on the short post, so a row is checked from the first render and Done has a type to
  // pass on even if the member taps nothing.
  const [selectedPostType, setSelectedPostType] = useState<NewPostType>(newPostType.SHORT_POST);
  const [hideOverview, setHideOverview] = useState(false);
  // Used twice below, as the accessible name of the tick box and as the visible text beside it, so
  // that the two cannot drift apart.
  const hideLabel = translate("Don’t show this again");

  // Runs on Done whether or not the box is ticked; an unticked box stores false rather than
  // leaving the key untouched.
  async function done() {
    // Awaited first, so the session flag and the navigation follow only once the write has
    // resolved.
    await storeAsyncStorageData(Constant.HIDE_CREATE_POST_OVERVIEW, hideOverview);
    // The stored value serves later starts of the app; this copy lets code that asks the session
    // see the choice at once.
    AppSession.getInstance().setHideCreatePostOverview(hideOverview);
    // Replaces this screen instead of stacking on it, so going back from the editor does not
    // return here. The route may be opened without params, hence the optional access; the
    // community is then undefined.
    NavigationService.replace("CreatePostV2", { selectedPostType, cmnt: route.params?.cmnt });
  }

  return (
    <ScreenContainer
      edgeToEdge
      headerTitle={translate("Post Type")}
      backIcon={<Icon name="close" />}
      goBack={NavigationService.goBack}
    >
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.block}>
        <AppText role="heading" font="bold" size={22}>
          {translate("What’s the difference?")}
        </AppText>
        <AppText style={styles.paragraph}>
          {translate(
            "Sometimes it’s best to keep things simple to share your thoughts, idea or a topic. Choose ",
          )}
          <AppText font="boldItalic">{translate("Short Post")}</AppText>
          {translate(" for rapid posting or take your time to compose your ")}
          <AppText font="boldItalic">{translate("Articles Post")}</AppText>
          {translate(
            " with more in-depth content. Don’t worry, you can always switch your post type on the fly anytime!",
          )}
        </AppText>
        <AppText role="heading" font="bold" size={17}>
          {translate("Choose your post type")}
        </AppText>
        <RadioSelectionList
          options={OPTIONS}
          selectedId={selectedPostType}
          onSelectItem={setSelectedPostType}
        />
      </ScrollView>
      <View style={styles.block}>
        <View style={styles.checkRow}>
          <IconButton
            role="checkbox"
            aria-checked={hideOverview}
            label={hideLabel}
            icon={hideOverview ? "checkbox-outline" : "square-outline"}
            color={themeColor}
            onPress={() => setHideOverview(!hideOverview)}
          />
          <AppText>{hideLabel}</AppText>
        </View>
        <ThemedButton title={translate("Done")} onPress={done} />
      </View>
    </ScreenContainer>
  );
}

const styles = StyleSheet.create({
  block: { gap: normalizePixel(10), padding: normalizePixel(15) },
  paragraph: { marginBottom: normalizePixel(14), lineHeight: normalizePixel(21) },
  checkRow: { flexDirection: "row", alignItems: "center", gap: normalizePixel(8) },
});
