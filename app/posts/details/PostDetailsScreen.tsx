/*
 * Frames one post with a title bar, a bookmark button and an options button. usePostDetails turns
 * the route's params into one details object, which both the header buttons and PostDetailsBody
 * read, so they show the same state of the post. For a share link, an effect writes the post's id
 * back into the params once it is known.
 */
import { useEffect } from "react";
import { StyleSheet, View } from "react-native";
import { ImageButton } from "@/components/buttons/ImageButton";
import { CommonStyles } from "@/components/CommonStyles";
import { AboveKeyboard } from "@/components/frames/AboveKeyboard";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { translate } from "@/core/i18n/translate";
import { AppImages } from "@/core/look/AppImages";
import { normalizePixel } from "@/core/look/metrics";
import { NavigationService } from "@/navigation/NavigationService";
import type { ScreenProps } from "@/navigation/routeParams";
import { PostDetailsBody } from "./PostDetailsBody";
import { usePostDetails } from "./usePostDetails";

export function PostDetailsScreen({ route: { params }, navigation }: ScreenProps<"PostDetails">) {
  const details = usePostDetails(params);
  const { post } = details;
  const { isFavourite, postId } = post;
  // A share link's post gets its id only with its answer. By it a notification about this post finds it open.
  const lacksID = params.uuid !== undefined && params.postID === undefined && postId !== undefined;
  // Setting postID makes lacksID false on the next render, so the effect settles after one change.
  // getPostDetails sends no uuid once it is given a postID.
  useEffect(() => {
    if (lacksID) navigation.setParams({ postID: postId });
  }, [lacksID, postId, navigation]);

  // The bookmark button is disabled while a change of the bookmark is under way, and the options
  // button appears only after a first load.
  const buttons = (
    <View style={CommonStyles.headerRightArea}>
      <ImageButton
        label={translate(isFavourite ? "Remove from favourites" : "Add to favourites")}
        imagePath={AppImages[isFavourite ? "icon_header_bookmark_active" : "icon_header_bookmark_normal"].img}
        disabled={details.isBookmarking}
        onPress={details.pressBookmark}
        style={styles.button}
      />
      {details.loadCount > 0 && (
        <ImageButton
          label={translate("Post options")}
          imagePath={AppImages.icon_header_more_normal.img}
          onPress={details.openMenu}
          style={styles.button}
        />
      )}
    </View>
  );

  return (
    <AboveKeyboard>
      <ScreenContainer
        edgeToEdge
        headerTitle={post.postTitle}
        headerTitleStyle={styles.title}
        goBack={NavigationService.goBack}
        containerHeaderStyle={styles.bar}
        sideContainer={styles.side}
        rightContent={buttons}
      >
        <PostDetailsBody details={details} from={params.from} isAdmin={params.isAdmin} />
      </ScreenContainer>
    </AboveKeyboard>
  );
}

/**
 * The side area is 100 wide and holds both 44-wide buttons, which take 88 together.
 */
const styles = StyleSheet.create({
  bar: { boxShadow: "none" },
  title: { fontSize: normalizePixel(16) },
  side: { width: normalizePixel(100) },
  button: { width: normalizePixel(44), height: normalizePixel(48) },
});
